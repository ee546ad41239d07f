import type { SortDirection } from '@/core/types/sortDirection';
import './SortIcon.css';

/** How a column is sorted; without a direction it is not. */
export const SortIcon = ({ direction }: { direction?: SortDirection }) => (
  <i className={`sort-icon ${direction ?? ''}`} aria-hidden />
);
