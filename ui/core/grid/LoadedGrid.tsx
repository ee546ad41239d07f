import type { ColDef, ColGroupDef, CsvExportParams, GridApi } from 'ag-grid-community';
import { AgGridReact } from 'ag-grid-react';
import i18next from 'i18next';
import { useImperativeHandle, useLayoutEffect, useMemo, useRef, useState, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { NoMatch } from '../controls/display/NoMatch';
import { showInfoToast } from '../feedback/toasts';
import { plainCellText, saveCsv } from '../files/csv';
import { foldText } from '../text/matchesText';
import { moveInsideCell } from './moveInsideCell';
import type { DataGridProps } from './dataGridProps';
import { gridTheme } from './gridTheme';
import './registerGridModules';

const PAGE_SIZES = [10, 25, 50];
/** Filters take what is typed when the keys have rested for so long. */
const FILTER_WAIT_MS = 500;

/** Amounts and counts are filtered as the texts that they are stored as. */
const filteredText = (value: unknown) => foldText(value == null ? '' : String(value));

const baseColumn: ColDef = {
  filter: 'agTextColumnFilter',
  filterParams: { textFormatter: filteredText, debounceMs: FILTER_WAIT_MS },
  suppressFloatingFilterButton: true,
  minWidth: 90,
  wrapHeaderText: true,
  autoHeaderHeight: true,
  // Filters, sorting and the export work on the stored values, whatever their type.
  cellDataType: false,
  useValueFormatterForExport: false,
  suppressKeyboardEvent: moveInsideCell,
  // Texts that are cut off show whole; cells with a content of their own look after themselves.
  tooltip: ({ colDef, value, valueFormatted }) =>
    colDef && 'cellRenderer' in colDef && colDef.cellRenderer ? undefined : (valueFormatted ?? value),
};

/** The words of the filter menu, as the grid names them. */
const filterWords = [
  'filterOoo',
  'contains',
  'notContains',
  'equals',
  'notEqual',
  'startsWith',
  'endsWith',
  'blank',
  'notBlank',
  'lessThan',
  'greaterThan',
  'lessThanOrEqual',
  'greaterThanOrEqual',
  'inRange',
  'inRangeStart',
  'inRangeEnd',
  'andCondition',
  'orCondition',
] as const;

/** What only a screen reader says of the filters and headings, as the grid names it. */
const spokenWords = [
  'ariaFilterInput',
  'ariaFilterValue',
  'ariaFilterFromValue',
  'ariaFilterToValue',
  'ariaFilteringOperator',
  'ariaFilterMenuOpen',
  'ariaFilterColumn',
  'ariaSortableColumn',
  'ariaLabelInputClear',
] as const;

const csvExport: CsvExportParams = {
  processCellCallback: ({ value, column, formatValue }) => {
    const shown = column.getColDef().useValueFormatterForExport ? formatValue(value) : value;
    return typeof shown === 'string' ? plainCellText(shown) : shown;
  },
};

/** Columns without a width of their own share the room that is left. */
const shareRoom = (column: ColDef | ColGroupDef): ColDef | ColGroupDef =>
  'children' in column || column.width || column.flex ? column : { ...column, flex: 1 };

/**
 * Counts how often the screen came back after it was hidden, as when the user returns while the next page is still
 * being fetched. The grid then makes itself anew from its very first options, without any rows.
 */
function useReturns(): number {
  const [returns, setReturns] = useState(0);
  const wasShown = useRef(false);
  useLayoutEffect(() => {
    if (wasShown.current) setReturns((old) => old + 1);
    wasShown.current = true;
  }, []);
  return returns;
}

export function LoadedGrid({
  ref,
  columnDefs,
  defaultColDef,
  floatingFilter = false,
  isGrowing,
  onReady,
  onShowAll,
  onModelUpdated,
  typedAt,
  ...options
}: DataGridProps<unknown> & {
  isGrowing: boolean;
  onReady: (api: GridApi) => void;
  /** When something was last typed into a filter. */
  typedAt: RefObject<number>;
}) {
  const { t, i18n } = useTranslation();
  const grid = useRef<AgGridReact>(null);
  /** The signs between the numbers suit every language's order of words. */
  const localeText = {
    page: t('common.page'),
    of: '/',
    to: '–',
    pageSizeSelectorLabel: t('taskList.rowsPerPage'),
    ariaPageSizeSelectorLabel: t('taskList.rowsPerPage'),
    firstPage: t('taskList.firstPage'),
    previousPage: t('taskList.previousPage'),
    nextPage: t('taskList.nextPage'),
    lastPage: t('taskList.lastPage'),
    loadingOoo: t('common.loading'),
    noRowsToShow: t('buttons.noRows'),
    ...Object.fromEntries(filterWords.map((word) => [word, t(`records.gridFilter.${word}`)])),
    ...Object.fromEntries(spokenWords.map((word) => [word, t(`records.gridSpoken.${word}`)])),
  };
  useImperativeHandle(
    ref,
    () => ({
      exportCsv: (fileName = 'export.csv') => {
        const api = grid.current?.api;
        // A file without a row would pass for an empty list.
        if (!api?.getGridOption('rowData')) return showInfoToast(i18next.t('common.loading'));
        const save = () => {
          if (api.isDestroyed()) return;
          const columnKeys = api.getAllDisplayedColumns().filter((column) => column.getColId() !== 'actions');
          const text = api.getDataAsCsv({ ...csvExport, columnKeys });
          if (text !== undefined) saveCsv(fileName, [text]);
        };
        // On a busy computer the filter may take what was typed even later.
        if (performance.now() - typedAt.current < 2 * FILTER_WAIT_MS) setTimeout(save, FILTER_WAIT_MS);
        else save();
      },
    }),
    [typedAt],
  );
  const columns = useMemo(() => columnDefs?.map(shareRoom), [columnDefs]);
  const column = useMemo(
    () => ({
      ...baseColumn,
      floatingFilter,
      suppressHeaderFilterButton: floatingFilter,
      ...defaultColDef,
    }),
    [floatingFilter, defaultColDef],
  );
  const returns = useReturns();
  const [shown, setShown] = useState<number>();
  const total = options.rowData?.length ?? 0;
  const isNarrowedToNone = options.rowData && (total > 0 ? shown === 0 : onShowAll !== undefined);
  const showAll = () => {
    grid.current?.api?.setFilterModel(null);
    onShowAll?.();
  };
  const table = (
    <AgGridReact
      // The grid takes its texts only once.
      key={`${i18n.language}${returns}`}
      localeText={localeText}
      pagination
      paginationPageSize={10}
      paginationPageSizeSelector={PAGE_SIZES}
      onGridReady={({ api }) => !isGrowing && onReady(api)}
      domLayout={isGrowing ? 'autoHeight' : 'normal'}
      enableCellTextSelection
      tooltipShowMode="whenTruncated"
      tooltipShowDelay={400}
      suppressDragLeaveHidesColumns
      defaultCsvExportParams={csvExport}
      suppressOverlays={isNarrowedToNone ? ['noRows', 'noMatchingRows'] : ['noMatchingRows']}
      {...options}
      // They may show the same rows differently, such as with names that came while the grid was being made.
      onNewColumnsLoaded={({ api }) => api.refreshCells({ force: true })}
      onModelUpdated={(event) => {
        setShown(event.api.getDisplayedRowCount());
        onModelUpdated?.(event);
      }}
      ref={grid}
      theme={gridTheme}
      columnDefs={columns}
      defaultColDef={column}
    />
  );
  return (
    <>
      {table}
      {isNarrowedToNone && <NoMatch onShowAll={showAll} />}
    </>
  );
}
