import { Paperclip } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

export function AttchmentIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || 'Attach'}>
      <Paperclip size={24} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
