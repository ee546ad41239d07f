import { Download } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import './ExportIconButton.css';

interface Props {
  width?: string;
  height?: string;
  className?: string;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  title?: string;
  ariaLabel?: string;
}

export const ExportIconButton = ({
  width = '20px',
  height = '20px',
  className = '',
  onClick,
  title = 'Export CSV',
  ariaLabel = 'Export CSV',
}: Props) => (
  <button
    type="button"
    className={`export-icon-button ${className}`}
    title={title}
    aria-label={ariaLabel}
    onClick={onClick}
  >
    <Download width={width} height={height} aria-hidden />
  </button>
);
