/*
 * Stacks the tool row, an optional filter row and the summary bar above the board, passing the
 * board's props on to them. The name of the open pill lives here because both rows share it:
 * opening a list in one row closes a list in the other. Whether the filter row shows is also kept
 * here and written to localStorage at each toggle.
 */
import { useState } from 'react';
import { FilterRow, type FilterRowProps } from './FilterRow';
import type { OpenPill } from './openPill';
import { SummaryBar, type SummaryBarProps } from './SummaryBar';
import { ToolRow, type ToolRowProps } from './ToolRow';
import './TaskBoardFilterPanel.css';

const SHOWN_KEY = 'taskboard_filters_open';

/** The bar above the board. The board owns every value; the panel reports what is chosen. */
export function TaskBoardFilterPanel(
  props: Omit<ToolRowProps & FilterRowProps & SummaryBarProps, keyof OpenPill>,
) {
  const [openPill, setOpenPill] = useState<string>();
  // Only the stored text 'true' shows the row, so a first visit, where getItem gives null, starts
  // with it hidden.
  const [isFilterRowShown, setFilterRowShown] = useState(() => localStorage.getItem(SHOWN_KEY) === 'true');
  const toggleFilterRow = () => {
    localStorage.setItem(SHOWN_KEY, String(!isFilterRowShown));
    setFilterRowShown(!isFilterRowShown);
  };
  return (
    <div className="board-panel card">
      <ToolRow {...props} openPill={openPill} setOpenPill={setOpenPill} />
      {isFilterRowShown && <FilterRow {...props} openPill={openPill} setOpenPill={setOpenPill} />}
      <SummaryBar {...props} isFilterRowShown={isFilterRowShown} toggleFilterRow={toggleFilterRow} />
    </div>
  );
}
