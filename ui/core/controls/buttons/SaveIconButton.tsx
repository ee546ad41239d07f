import { Save } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';
import './SaveIconButton.css';

export function SaveIconButton({ onClick }: Pick<IconButtonProps, 'onClick'>) {
  return (
    <IconButton className="save-icon-button" onClick={onClick} ariaLabel="Save">
      <Save size={16} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
