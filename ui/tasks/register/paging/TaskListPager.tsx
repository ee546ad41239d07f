/*
 * Shows which tasks of the register are on the screen and lets the user change the page or its
 * size. It holds no state: page and size come in as props, and each control only reports the
 * wanted value through its callback. The arrows and the "page of" text share the page count of
 * pageCountOf, which is at least 1.
 */
import { ChevronLeft, ChevronRight, ChevronsLeft, ChevronsRight, type LucideIcon } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { pageCountOf } from './pageCountOf';
import './TaskListPager.css';

const PAGE_SIZE_OPTIONS = [25, 50, 100].map((size) => ({ value: size, label: String(size) }));

interface TaskListPagerProps {
  /**
   * Counts from 1.
   */
  page: number;
  pageSize: number;
  totalCount: number;
  /**
   * Blocks all four arrows while a page is being read; the size can still be changed.
   */
  isFetching: boolean;
  onPageChange: (page: number) => void;
  onPageSizeChange: (pageSize: number) => void;
}

export const TaskListPager = memo(function TaskListPager({
  page,
  pageSize,
  totalCount: total,
  isFetching,
  onPageChange,
  onPageSizeChange,
}: TaskListPagerProps) {
  const { t } = useTranslation();
  const pages = pageCountOf(total, pageSize);
  // Page 3 of 120 tasks at 50 a page starts at 2 * 50 + 1 = 101. Without tasks the formula would
  // give 1, hence the 0.
  const from = total === 0 ? 0 : (page - 1) * pageSize + 1;
  // The last page may be short: 3 * 50 = 150 is cut to the total of 120.
  const to = Math.min(page * pageSize, total);
  // The target may lie outside the pages, as page - 1 does on page 1, so isPossible has to rule
  // out that click.
  const arrow = (titleKey: TextKey, Icon: LucideIcon, target: number, isPossible: boolean) => (
    <IconButton title={t(titleKey)} disabled={!isPossible || isFetching} onClick={() => onPageChange(target)}>
      <Icon size={16} aria-hidden />
    </IconButton>
  );
  return (
    <nav className="task-list-pager" aria-label={t('taskList.pageOf', { page, pages })}>
      <label data-tour="tlist-page-size">
        {t('taskList.rowsPerPage')}
        <BasicDropdownV2
          id="tlist-page-size"
          name="pageSize"
          data={PAGE_SIZE_OPTIONS}
          currentValue={pageSize}
          onValueChange={(event) => onPageSizeChange(Number(event.target.value))}
        />
      </label>
      <span data-tour="tlist-range">{t('taskList.showingRange', { from, to, total })}</span>
      <span className="task-list-pager-arrows" data-tour="tlist-pager-nav">
        {arrow('taskList.firstPage', ChevronsLeft, 1, page > 1)}
        {arrow('taskList.previousPage', ChevronLeft, page - 1, page > 1)}
        <span>{t('taskList.pageOf', { page, pages })}</span>
        {arrow('taskList.nextPage', ChevronRight, page + 1, page < pages)}
        {arrow('taskList.lastPage', ChevronsRight, pages, page < pages)}
      </span>
    </nav>
  );
});
