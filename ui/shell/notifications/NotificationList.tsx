/*
 * Shows the notifications of a chosen range with filters for read state and category. State and
 * days decide what is asked of the server, while the category only narrows the answer in memory.
 * Rows get `reload` to call after a change, and look up their colour and label through callbacks
 * made here.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { NotificationCategory, UserNotification } from '@/core/types/userNotification';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { GrowingRows } from '@/core/controls/display/GrowingRows';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { DaysFilterGroup } from './DaysFilterGroup';
import { ANY_CATEGORY, filterNotifications, type ReadState } from './notificationFilters';
import { NotificationListItem } from './NotificationListItem';
import { categoryOf } from './notificationRecords';
import { getAllNotifications, getNotificationCategories, getUnreadNotification } from './notificationService';
import './NotificationList.css';

const STATES = (['All', 'Read', 'UnRead'] as const).map((value) => ({ value, label: value }));
const RANGES = [7, 14, 30].map((days) => ({ days, label: `${days} Days` }));
/**
 * One shared array keeps the same identity on each render. A literal `[]` as default would be new
 * every time and make the memos below run again.
 */
const NO_CATEGORIES: NotificationCategory[] = [];

export function NotificationList() {
  const { t } = useTranslation();
  const [state, setState] = useState<ReadState>('All');
  const [category, setCategory] = useState(ANY_CATEGORY);
  const [days, setDays] = useState(7);
  // State and days form the key of the read; the category is left out because changing it needs no
  // request. 'All' and 'Read' send the same request and differ only in `filterNotifications`. The
  // unread request takes no days, so with 'UnRead' the range does not narrow the list.
  const {
    data: items,
    loading,
    failed,
    reload,
  } = useLatestRead(
    `${state} ${days}`,
    async () => (await (state === 'UnRead' ? getUnreadNotification() : getAllNotifications(days)))?.data,
  );
  // Until the categories are there the menu offers just 'All Categories', and each row falls back
  // to the default of `categoryOf`.
  const { data: categories = NO_CATEGORIES } = useLatestRead(
    'categories',
    async () => (await getNotificationCategories())?.data,
  );

  // Ids become text for the dropdown, and `filterNotifications` turns the chosen one back into a
  // number: id 2 is offered as '2' and compared as 2.
  const choices = useMemo(
    () => [
      { value: ANY_CATEGORY, label: 'All Categories' },
      ...categories.map(({ id, label }) => ({ value: String(id), label })),
    ],
    [categories],
  );
  const shown = useMemo(() => filterNotifications(items ?? [], state, category), [items, state, category]);
  type Id = UserNotification['category'];
  // Both lookups change only with the categories, so that the memoised rows are not drawn again
  // for a mere filter change.
  const getCategoryColor = useCallback((id: Id) => categoryOf(categories, id).color, [categories]);
  const getCategoryLabel = useCallback((id: Id) => categoryOf(categories, id).label, [categories]);

  // `items` is tested before `failed`, so the retry view and the spinner appear only when there is
  // no list to show. The empty text follows from `shown`, so it also appears when the category
  // alone filters everything out.
  return (
    <section className="card notification-list">
      <header className="notification-list-header">
        <h1>{t('notification.title')}</h1>
        <div className="notification-list-filter">
          <label className="visually-hidden" htmlFor="notification-state">
            Status
          </label>
          <DropdownV2
            id="notification-state"
            data={STATES}
            currentValue={state}
            onValueChange={({ value }) => setState(value)}
          />
        </div>
        <div className="notification-list-filter">
          <label className="visually-hidden" htmlFor="notification-category">
            Category
          </label>
          <DropdownV2
            id="notification-category"
            data={choices}
            currentValue={category}
            onValueChange={({ value }) => setCategory(value)}
          />
        </div>
        <DaysFilterGroup
          label={t('notification.showingList')}
          options={RANGES}
          currentDays={days}
          onClick={setDays}
        />
      </header>
      {items ? (
        <ul aria-busy={loading}>
          <GrowingRows
            rows={shown}
            draw={(item) => (
              <NotificationListItem
                key={item.id}
                item={item}
                onStatusUpdate={reload}
                getCategoryColor={getCategoryColor}
                getCategoryLabel={getCategoryLabel}
              />
            )}
          />
          {shown.length === 0 && (
            <li className="empty-state">{`No ${state.toLowerCase()} notifications found`}</li>
          )}
        </ul>
      ) : failed ? (
        <ReadFailed retry={reload} />
      ) : (
        <div className="empty-state">
          <LoadingSpinner variant="inline" />
        </div>
      )}
    </section>
  );
}
