import type { CellKeyDownEvent, ColDef, ModelUpdatedEvent, RowClickedEvent } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useMemo, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddButton, AccessExportButton } from '../access/accessButtons';
import { AddButton } from '../controls/buttons/AddButton';
import { ExportButton } from '../controls/buttons/ExportButton';
import { ActionLegend, type LegendIcon } from '../controls/display/ActionLegend';
import { ReadFailed } from '../controls/display/ReadFailed';
import { ReadStale } from '../controls/display/ReadStale';
import { SearchBox } from '../controls/fields/SearchBox';
import { DataGrid } from '../grid/DataGrid';
import type { DataGridHandle, DataGridProps } from '../grid/dataGridProps';
import type { FeatureCode } from '../tables/features';
import { permissions } from '../tables/permissions';
import { RecordHead } from './RecordHead';
import { actionsColumn, RowActionsContext } from './rowActions';
import { RereadContext } from './useRereadAfterFailure';
import type { RecordRead } from './useRecordList';
import './RecordPage.css';

interface Props<T> {
  title: string;
  description?: ReactNode;
  /** Decides who may add ("Create") and export ("View"); everybody when absent. */
  feature?: FeatureCode;
  /** Who may in a firm that works without roles; everybody when absent. */
  hasLegacyPermission?: boolean;
  read: RecordRead<T>;
  /** A function outside the component, so that the grid keeps its columns between two drawings. */
  columns: (t: TFunction) => ColDef<T>[];
  addLabel?: string;
  onAdd?: () => void;
  /** What an empty list is for and what to do next. */
  emptyText: string;
  /** Runs when a row is clicked, or Enter pressed in it. */
  onOpen?: (record: T) => void;
  /** The buttons at the end of a row, and the room they need. */
  rowActions?: (record: T) => ReactNode;
  actionsWidth?: number;
  /** Heads the column of buttons. */
  actionsLabel?: string;
  legend?: readonly LegendIcon[];
  /** Nothing of the list leaves as a file. */
  hasNoExport?: boolean;
  /** Stands above the list. */
  notice?: ReactNode;
  /** What the list is narrowed by when it is read. */
  filters?: ReactNode;
  /** Further quiet buttons of the head. */
  headActions?: ReactNode;
  gridOptions?: DataGridProps<T>;
  /** Begins the names by which a guided tour finds the "-toolbar", the "-grid" and the "-actions" legend. */
  anchors?: string;
  /** The page's dialogs. */
  children?: ReactNode;
}

/** A search box over a handful of rows would only be in the way. */
const SEARCH_FROM = 10;

const isOwnButton = (event: Event | null | undefined) =>
  (event?.target as Element | null)?.closest('button, a, input, select') != null;

/** A list of records: its name, its count, one main button, and the rows to open, search and export. */
export function RecordPage<T>({
  title,
  description,
  feature,
  hasLegacyPermission,
  read: { data, failed, reload },
  columns,
  addLabel,
  onAdd,
  emptyText,
  onOpen,
  rowActions,
  actionsWidth = 80,
  actionsLabel,
  legend,
  hasNoExport = false,
  notice,
  filters,
  headActions,
  gridOptions,
  anchors,
  children,
}: Props<T>) {
  const { t } = useTranslation();
  const grid = useRef<DataGridHandle>(null);
  const [search, setSearch] = useState('');
  const [shown, setShown] = useState<number>();
  const total = data?.length ?? 0;
  const isUnread = !data && !failed;
  const hasActions = rowActions !== undefined;
  const Add = feature ? AccessAddButton : AddButton;
  const Export = feature ? AccessExportButton : ExportButton;
  const gate = (verb: string) => feature && { featureCode: feature, permission: [verb], hasLegacyPermission };

  const columnDefs = useMemo(
    () => [
      ...columns(t),
      ...(hasActions ? [actionsColumn<T>(actionsLabel ?? t('columnDefs.actions'), actionsWidth)] : []),
    ],
    [columns, t, hasActions, actionsLabel, actionsWidth],
  );
  const onRowClicked = ({ data: record, event }: RowClickedEvent<T>) => {
    const isMarkingText = !window.getSelection()?.isCollapsed;
    if (record && !isMarkingText && !isOwnButton(event)) onOpen?.(record);
  };
  const onCellKeyDown = (pressed: { data?: T; event?: Event | null }) => {
    const event = pressed.event as KeyboardEvent | null | undefined;
    if (event?.key !== 'Enter' || event.defaultPrevented || isOwnButton(event) || !pressed.data) return;
    event.preventDefault();
    onOpen?.(pressed.data);
  };

  return (
    <section className="record-page" aria-busy={isUnread}>
      <RecordHead
        title={title}
        description={description}
        anchor={anchors && `${anchors}-toolbar`}
        count={
          data && (shown === undefined || shown === total ? total : `${shown} ${t('common.of')} ${total}`)
        }
      >
        {(isUnread || total > SEARCH_FROM || search) && (
          <SearchBox label={t('records.search')} value={search} onChange={setSearch} />
        )}
        {filters}
        {(isUnread || total > 0) && !hasNoExport && (
          <Export
            {...gate(permissions.view)}
            label={t('common.exportAsCSV')}
            onClick={() => grid.current?.exportCsv()}
          />
        )}
        {headActions}
        {onAdd && <Add {...gate(permissions.create)} label={addLabel} onClick={onAdd} />}
      </RecordHead>
      {notice}
      {failed && data && <ReadStale text={t('records.notReadAgain')} retry={reload} />}
      {failed && !data ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : data && total === 0 ? (
        <p className="card empty-state">{emptyText}</p>
      ) : (
        <RowActionsContext value={rowActions as ((record: unknown) => ReactNode) | undefined}>
          <div
            className={`record-grid ${onOpen ? 'record-grid-opens' : ''}`}
            data-tour={anchors && `${anchors}-grid`}
          >
            <DataGrid<T>
              {...gridOptions}
              ref={grid}
              rowData={data}
              columnDefs={columnDefs}
              quickFilterText={search}
              onShowAll={search ? () => setSearch('') : undefined}
              onModelUpdated={({ api }: ModelUpdatedEvent<T>) => setShown(api.getDisplayedRowCount())}
              onRowClicked={onRowClicked}
              onCellKeyDown={(event) => onCellKeyDown(event as CellKeyDownEvent<T>)}
            />
          </div>
          {legend && (
            <div data-tour={anchors && `${anchors}-actions`}>
              <ActionLegend icons={legend} />
            </div>
          )}
        </RowActionsContext>
      )}
      <RereadContext value={reload}>{children}</RereadContext>
    </section>
  );
}
