/*
 * Draws the two counts and a chip for each filter purely from its props; the board does the
 * counting. The label is the React key of a chip, so no two chips in one list may carry the same
 * label.
 */
import { Search } from 'lucide-react';
import { isolated } from '@/catalogue/isolated';
import { RichCatalogueText } from '@/core/text/RichCatalogueText';
import '@/core/board/SummaryBar.css';

interface Props {
  shown: number;
  total: number;
  chips: readonly { label: string; value: string }[];
}

/** How many leads the filters leave, and which filters those are. */
export const FilterSummaryBar = ({ shown, total, chips }: Props) => (
  <div className="board-summary">
    <Search size={14} aria-hidden />
    <span>
      <RichCatalogueText textKey="records.leadsShown" elements={{ b: <b /> }} values={{ shown, total }} />
    </span>
    <span className="board-summary-dot" aria-hidden />
    {chips.map(({ label, value }) => (
      <span key={label} className="board-summary-chip" title={`${label}: ${value}`}>
        {label}: <b>{isolated(value)}</b>
      </span>
    ))}
  </div>
);
