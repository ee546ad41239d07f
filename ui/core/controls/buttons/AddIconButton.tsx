import { SquarePlus } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

export function AddIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || 'Add'}>
      <SquarePlus size={24} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
