import { FilterX } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

/** Clears all filters of its screen. */
export function ClearFiletrIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || 'Reset Filters'}>
      <FilterX size={18} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
