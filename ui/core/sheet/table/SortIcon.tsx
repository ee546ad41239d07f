import type { SortDirection } from '@/core/types/sortDirection';
import './SortIcon.css';

/** How a column is sorted; without a direction it is not. */
export function SortIcon({ direction }: { direction?: SortDirection }) {
  return (
    <svg className={`sort-icon ${direction ?? ''}`} width="13" height="12" viewBox="-5 0 13 12" aria-hidden>
      <path className="sort-icon-up" d="M4 1 7 5H1z" />
      <path className="sort-icon-down" d="M4 11 1 7h6z" />
    </svg>
  );
}
