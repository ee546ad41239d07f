/*
 * Shows a phone icon as a button; the caller gives the title and what a click does.
 */
import { Phone } from 'lucide-react';
import { IconButton, type IconButtonProps } from '@/core/controls/buttons/IconButton';

export const CallIconButton = ({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) => (
  <IconButton onClick={onClick} title={title}>
    <Phone size={16} strokeWidth={1.5} aria-hidden />
  </IconButton>
);
