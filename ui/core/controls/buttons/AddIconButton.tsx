/*
 * Draws an add button that is just an icon. Its title also names it for screen readers, with a
 * translated word as fallback.
 */
import { useTranslation } from 'react-i18next';
import { SquarePlus } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

export function AddIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  const { t } = useTranslation();
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || t('buttons.add')}>
      <SquarePlus size={24} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
