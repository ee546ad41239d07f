/*
 * Draws the primary button with a plus before its text. An absent or empty label becomes "Add
 * New".
 */
import { Plus } from 'lucide-react';
import type { MouseEventHandler } from 'react';

interface Props {
  label?: string;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  id?: string;
}

export function AddButton({ label, onClick, id }: Props) {
  return (
    <button type="button" id={id} className="button button-primary" onClick={onClick}>
      <Plus size={16} strokeWidth={2} aria-hidden />
      {label || 'Add New'}
    </button>
  );
}
