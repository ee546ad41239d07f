import { Upload } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import './ExportButton.css';

/** Offered only as `AccessExportButton`. */
export function ExportButton({ onClick }: { onClick?: MouseEventHandler<HTMLButtonElement> }) {
  return (
    <button type="button" className="button export-button" onClick={onClick}>
      <Upload size={16} strokeWidth={1.5} aria-hidden />
      Export
    </button>
  );
}
