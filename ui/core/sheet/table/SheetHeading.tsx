import type { ReactNode } from 'react';
import type { SortDirection } from '@/core/types/sortDirection';
import { SortIcon } from './SortIcon';
import './sheet.css';

interface Props {
  /** Sets the column's width. */
  className?: string;
  label: string;
  /** How the sheet is sorted by this column. */
  direction?: SortDirection;
  /** Without it the column doesn't sort. */
  onSort?: () => void;
  sortTitle?: string;
  /** The name by which a tour finds the sort button. */
  tour?: string;
  /** The funnel and other buttons. */
  children?: ReactNode;
}

/** The heading of a column. */
export const SheetHeading = ({ className, label, direction, onSort, sortTitle, tour, children }: Props) => (
  <th
    className={className}
    aria-sort={direction ? (direction === 'asc' ? 'ascending' : 'descending') : 'none'}
  >
    <span className="sheet-heading">
      {onSort ? (
        <button type="button" className="sheet-sort" title={sortTitle} data-tour={tour} onClick={onSort}>
          <span>{label}</span>
          <SortIcon direction={direction} />
        </button>
      ) : (
        label
      )}
      {children}
    </span>
  </th>
);
