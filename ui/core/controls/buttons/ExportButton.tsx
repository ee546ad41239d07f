/*
 * Draws a labelled button with an upload icon; the icon is hidden from assistive technology, so
 * the label alone names the button.
 */
import { Upload } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import './ExportButton.css';

interface Props {
  label?: string;
  onClick?: MouseEventHandler<HTMLButtonElement>;
}

export function ExportButton({ label = 'Export', onClick }: Props) {
  return (
    <button type="button" className="button export-button" onClick={onClick}>
      <Upload size={16} strokeWidth={1.5} aria-hidden />
      {label}
    </button>
  );
}
