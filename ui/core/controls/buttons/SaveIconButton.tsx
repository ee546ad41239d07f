import { Save } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';
import './SaveIconButton.css';

export function SaveIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  return (
    <IconButton className="save-icon-button" onClick={onClick} title={title} ariaLabel={title || 'Save'}>
      <Save size={16} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
