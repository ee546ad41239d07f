/*
 * Draws the control that suits a column's filter: a text box for one with `textOf`, a select for
 * options with a placeholder, a tick list for options without. It keeps no choice of its own:
 * `chosen` comes in, and each change goes out through `onChange` as a whole list, of which a typed
 * text is the single entry.
 */
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { FilterCheckList } from '../filters/FilterCheckList';
import type { Chosen, ColumnFilter } from './columnFilter';

interface Props<Row, Lists> {
  id: string;
  filter: ColumnFilter<Row, Lists>;
  lists: Lists;
  chosen?: Chosen;
  onChange: (chosen: Chosen) => void;
}

/** What stands in the pop-over of a column's filter. */
export function ColumnFilterFields<Row, Lists>({
  id,
  filter,
  lists,
  chosen = [],
  onChange,
}: Props<Row, Lists>) {
  const { t } = useTranslation();
  // A text filter gets an empty list here, because hooks must run in the same order on each render
  // and so cannot wait until after the early return.
  const options = useMemo(() => ('options' in filter ? filter.options(lists, t) : []), [filter, lists, t]);
  // It can be typed in at once.
  useEffect(() => document.getElementById(id)?.focus(), [id]);

  const placeholder = filter.placeholder && t(filter.placeholder);
  if ('textOf' in filter) {
    return (
      <input
        id={id}
        className="form-control"
        placeholder={placeholder}
        aria-label={placeholder}
        autoComplete="off"
        value={chosen[0] ?? ''}
        onChange={(event) => onChange([event.target.value])}
      />
    );
  }
  const fields = { options, values: chosen, onChange };
  return placeholder ? (
    <SheetMultiSelect inputId={id} placeholder={placeholder} {...fields} />
  ) : (
    <FilterCheckList idPrefix={id} searchable={!filter.isShort} {...fields} />
  );
}
