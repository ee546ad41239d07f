import { Pencil } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';
import './actionColours.css';

export function EditIconButton({
  onClick,
  title,
  ariaLabel,
}: Pick<IconButtonProps, 'onClick' | 'title' | 'ariaLabel'>) {
  return (
    <IconButton
      className="edit-icon-button"
      onClick={onClick}
      title={title}
      ariaLabel={ariaLabel || title || 'Edit'}
    >
      <Pencil size={16} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
