/*
 * Draws a button with a download icon, whose size, class and texts the caller can replace.
 */
import { Download } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import { useTranslation } from 'react-i18next';
import './ExportIconButton.css';

interface Props {
  width?: string;
  height?: string;
  className?: string;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  title?: string;
  ariaLabel?: string;
}

/**
 * The tooltip and the label fall back separately: a caller who gives only `title` still gets the
 * standard CSV text as `aria-label`. The icon is hidden from screen readers, so that label is what
 * names the button.
 */
export function ExportIconButton({
  width = '20px',
  height = '20px',
  className = '',
  onClick,
  title,
  ariaLabel,
}: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className={`export-icon-button ${className}`}
      title={title ?? t('buttons.exportCsv')}
      aria-label={ariaLabel ?? t('buttons.exportCsv')}
      onClick={onClick}
    >
      <Download width={width} height={height} aria-hidden />
    </button>
  );
}
