/*
 * Draws the arrow that opens and closes a row's details. The caller holds the state: `isExpanded`
 * sets what screen readers are told, and a click merely reports back.
 */
import { CircleChevronRight } from 'lucide-react';
import type { MouseEvent } from 'react';
import { useTranslation } from 'react-i18next';
import './ExpandCollapseIcon.css';

interface Props {
  onClick?: (event: MouseEvent<HTMLButtonElement>) => void;
  isExpanded?: boolean;
}

/** Opens and closes the details of a row without being a click on the row. */
export function ExpandCollapseIcon({ onClick, isExpanded = false }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className="expand-collapse-icon"
      aria-expanded={isExpanded}
      aria-label={isExpanded ? t('buttons.collapse') : t('buttons.expand')}
      onClick={(event) => {
        // Stopped before the callback and even without one, so the row's own click handler doesn't
        // run as well.
        event.stopPropagation();
        onClick?.(event);
      }}
    >
      <CircleChevronRight size={18} strokeWidth={1.5} aria-hidden />
    </button>
  );
}
