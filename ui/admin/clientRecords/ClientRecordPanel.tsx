import { matchesText } from '@/core/text/matchesText';
import { Plus } from 'lucide-react';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { SearchBox } from '@/core/controls/fields/SearchBox';
import type { RecordRead } from '@/core/records/useRecordList';
import type { FeatureCode } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import './ClientRecordPanel.css';

interface Props<T> {
  feature: FeatureCode;
  read: RecordRead<T>;
  /** Nothing but the list and its filter. */
  isListOnly: boolean;
  addLabel: string;
  onAdd: () => void;
  filterLabel: string;
  filterHint: string;
  emptyText: string;
  /** With the number of all records, whatever the filter hides. */
  countText: (count: number) => string;
  /** The texts of a record that the filter looks at. */
  searched: (record: T) => (string | null | undefined)[];
  /** The open form; without it a record can be added. */
  form?: ReactNode;
  card: (record: T) => ReactNode;
}

const create = [permissions.create];

/** What the firm keeps about one client, to find and to change: log-ins, or contacts. */
export function ClientRecordPanel<T>({
  feature,
  read: { data, failed, reload },
  isListOnly,
  addLabel,
  onAdd,
  filterLabel,
  filterHint,
  emptyText,
  countText,
  searched,
  form,
  card,
}: Props<T>) {
  const { t } = useTranslation();
  const [filter, setFilter] = useState('');
  const shown = data?.filter((record) => searched(record).some((text) => matchesText(text, filter.trim())));
  return (
    <div className="client-panel">
      {form}
      <div className="client-panel-tools">
        <SearchBox label={filterLabel} hint={filterHint} value={filter} onChange={setFilter} />
        {!form && !isListOnly && (
          <AccessInlineButton
            featureCode={feature}
            permission={create}
            className="button button-primary"
            onClick={onAdd}
          >
            <Plus size={16} strokeWidth={1.75} aria-hidden />
            {addLabel}
          </AccessInlineButton>
        )}
      </div>
      {failed && !data && <ReadFailed text={t('records.notLoaded')} retry={() => void reload()} />}
      {!failed && !data && <LoadingSpinner variant="inline" />}
      {shown?.length === 0 && <p className="empty-state">{emptyText}</p>}
      {shown && shown.length > 0 && <div className="client-panel-list">{shown.map(card)}</div>}
      {data && <footer className="client-panel-count">{countText(data.length)}</footer>}
    </div>
  );
}
