import { useState } from 'react';
import { FilterRow, type FilterRowProps } from './FilterRow';
import { SummaryBar, type SummaryBarProps } from './SummaryBar';
import { ToolRow, type ToolRowProps } from './ToolRow';
import './TaskBoardFilterPanel.css';

const SHOWN_KEY = 'taskboard_filters_open';

/** The bar above the board. The board owns every value; the panel reports what is chosen. */
export function TaskBoardFilterPanel(props: ToolRowProps & FilterRowProps & SummaryBarProps) {
  const [isFilterRowShown, setFilterRowShown] = useState(() => localStorage.getItem(SHOWN_KEY) === 'true');
  const toggleFilterRow = () => {
    localStorage.setItem(SHOWN_KEY, String(!isFilterRowShown));
    setFilterRowShown(!isFilterRowShown);
  };
  return (
    <div className="board-panel card">
      <ToolRow {...props} />
      {isFilterRowShown && <FilterRow {...props} />}
      <SummaryBar {...props} isFilterRowShown={isFilterRowShown} toggleFilterRow={toggleFilterRow} />
    </div>
  );
}
