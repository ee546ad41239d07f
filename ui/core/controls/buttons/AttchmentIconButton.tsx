/*
 * Draws a paperclip button. Without a title it shows no tooltip, but screen readers still hear the
 * translated name.
 */
import { useTranslation } from 'react-i18next';
import { Paperclip } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

export function AttchmentIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  const { t } = useTranslation();
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || t('buttons.attachDocuments')}>
      <Paperclip size={24} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
