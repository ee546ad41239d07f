/*
 * Draws a pencil as an icon button. An `ariaLabel` of its own goes before the title, so that rows
 * can share a tooltip and still be told apart by screen readers.
 */
import { useTranslation } from 'react-i18next';
import { Pencil } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';
import './actionColours.css';

export function EditIconButton({
  onClick,
  title,
  ariaLabel,
}: Pick<IconButtonProps, 'onClick' | 'title' | 'ariaLabel'>) {
  const { t } = useTranslation();
  return (
    <IconButton
      className="edit-icon-button"
      onClick={onClick}
      title={title}
      ariaLabel={ariaLabel || title || t('actionLegend.edit')}
    >
      <Pencil size={16} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
