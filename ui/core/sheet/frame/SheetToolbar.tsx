import { Search } from 'lucide-react';
import type { KeyboardEvent, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import type { OptionItem } from '@/core/types/optionItem';
import './SheetToolbar.css';

interface Props<G extends string> {
  /** Start of the ids in the toolbar and of the names by which a tour finds its parts. */
  idPrefix: string;
  /** Before the search, such as the period. */
  start?: ReactNode;
  search: string;
  onSearchChange: (search: string) => void;
  onSearchKeyDown?: (event: KeyboardEvent) => void;
  searchPlaceholder: string;
  /** After the search, such as switches. */
  children?: ReactNode;
  /** How many rows are shown. */
  count: string;
  /** Given while a filter is set. */
  onClear?: () => void;
  clearLabel?: string;
  groupLabel?: string;
  /** Without them the rows are not grouped. */
  groupModes?: readonly OptionItem<G>[];
  groupMode?: G;
  onGroupModeChange?: (mode: G) => void;
  /** At the end, such as the tour button. */
  end?: ReactNode;
}

/** The line over a sheet: what is searched, how many rows are left and how they are grouped. */
export function SheetToolbar<G extends string = string>(props: Props<G>) {
  const { idPrefix, search, searchPlaceholder, groupMode } = props;
  const { t } = useTranslation();
  return (
    <div className="sheet-toolbar">
      {props.start}
      <label className="sheet-search" data-tour={`${idPrefix}-search`}>
        <Search size={15} aria-hidden />
        <input
          type="search"
          id={`${idPrefix}-search`}
          placeholder={searchPlaceholder}
          aria-label={searchPlaceholder}
          autoComplete="off"
          value={search}
          onChange={(event) => props.onSearchChange(event.target.value)}
          onKeyDown={props.onSearchKeyDown}
        />
      </label>
      {props.children}
      <span className="sheet-count" data-tour={`${idPrefix}-count`} role="status">
        {props.count}
      </span>
      {props.onClear && (
        <button type="button" className="link-button sheet-clear" onClick={props.onClear}>
          {props.clearLabel ?? t('taskSheet.clearFilters')}
        </button>
      )}
      <span className="sheet-toolbar-end">
        {props.groupModes && (
          <label className="sheet-group-by" data-tour={`${idPrefix}-groupby`}>
            <span>{props.groupLabel ?? t('taskSheet.groupBy')}</span>
            <BasicDropdownV2
              id={`${idPrefix}-groupby`}
              name="groupBy"
              data={props.groupModes}
              currentValue={groupMode}
              onValueChange={(event) => props.onGroupModeChange?.(event.target.value as G)}
            />
          </label>
        )}
        {props.end}
      </span>
    </div>
  );
}
