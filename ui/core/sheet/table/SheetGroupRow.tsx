/*
 * Draws one table row whose single cell holds a button with the group's colour, label and count.
 * It keeps no fold state: a press calls `onToggle`, and `isCollapsed` from the owner decides the
 * button's title and `aria-expanded`. The group's own rows are not drawn here, so the owner must
 * leave them out when it is folded.
 */
import { ChevronDown } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import './SheetGroupRow.css';

interface SheetGroupRowProps {
  label: string;
  color: string;
  count: number;
  /**
   * Left out when empty, whereas a `count` of 0 is still shown.
   */
  meta?: string;
  isCollapsed: boolean;
  /**
   * A new function on each render defeats `memo` and redraws the band.
   */
  onToggle: () => void;
  colSpan: number;
}

/** The band over a group of rows; a press folds the group. */
export const SheetGroupRow = memo(function SheetGroupRow({
  label,
  color,
  count,
  meta,
  isCollapsed,
  onToggle,
  colSpan,
}: SheetGroupRowProps) {
  const { t } = useTranslation();
  return (
    <tr className="sheet-group-row" data-tour="tsheet-group-row">
      <td colSpan={colSpan}>
        <button
          type="button"
          className="sheet-group-band"
          title={t(isCollapsed ? 'taskSheet.expandGroup' : 'taskSheet.collapseGroup')}
          aria-expanded={!isCollapsed}
          onClick={() => onToggle()}
        >
          <span className="sheet-group-content">
            <ChevronDown size={14} className="sheet-group-caret" aria-hidden />
            <span className="sheet-group-dot" style={{ backgroundColor: color }} />
            <span className="sheet-group-label">{label}</span>
            <span className="sheet-group-count">{count}</span>
            {meta && <span className="sheet-group-meta">{meta}</span>}
          </span>
        </button>
      </td>
    </tr>
  );
});
