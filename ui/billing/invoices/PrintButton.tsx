/*
 * Draws a button with a printer icon and hands each click to `onClick`; the icon is `aria-hidden`,
 * so the title carries the meaning.
 */
import { Printer } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { IconButton } from '@/core/controls/buttons/IconButton';

export function PrintButton({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <IconButton title={t('buttons.printCases')} onClick={onClick}>
      <Printer size={20} strokeWidth={1.5} color="var(--colour-primary)" aria-hidden />
    </IconButton>
  );
}
