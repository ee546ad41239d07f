import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import { nextSortState, type SortState } from '@/core/sheet/table/sheetSort';

interface Props<K extends string> {
  columns: readonly { key: K; labelKey: TextKey; isPlain?: boolean }[];
  sort: SortState<K> | undefined;
  onSort: (sort: SortState<K> | undefined) => void;
  /** Before the column's key it gives the class that sets the width. */
  classPrefix: string;
}

/** The headings of a sheet that is only sorted; plain ones don't sort. */
export function SortedHead<K extends string>({ columns, sort, onSort, classPrefix }: Props<K>) {
  const { t } = useTranslation();
  return (
    <thead>
      <tr>
        {columns.map(({ key, labelKey, isPlain }) => {
          const label = t(labelKey);
          return (
            <SheetHeading
              key={key}
              className={`${classPrefix}-${key}`}
              label={label}
              direction={sort?.column === key ? sort.direction : undefined}
              onSort={isPlain ? undefined : () => onSort(nextSortState(sort, key))}
              sortTitle={t('taskSheet.sortBy', { column: label })}
            />
          );
        })}
      </tr>
    </thead>
  );
}
