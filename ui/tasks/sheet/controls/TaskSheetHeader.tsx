/*
 * Fills the shared SheetHead with the columns of the task sheet, a tick box for all rows and the
 * add buttons. Sorting and filter props pass through unchanged, while the selection state belongs
 * to the caller. The component is memoised, so callers need stable callbacks to profit from it; a
 * change in the lookups context redraws it all the same.
 */
import { memo, type ComponentProps, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { SheetHead } from '@/core/sheet/columns/SheetHead';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { columns } from '@/tasks/sheet/list/sheetColumns';

/**
 * Taken from the props of SheetHead, so that the types of these four follow it.
 */
interface Props extends Pick<
  ComponentProps<typeof SheetHead>,
  'sort' | 'onSortChange' | 'filters' | 'onFiltersChange'
> {
  /**
   * When false, the heading cell is still drawn, but empty and without its tour mark.
   */
  isSelectable: boolean;
  /**
   * The box is controlled: its tick changes only when the caller answers onToggleAll with a new
   * value here.
   */
  allSelected: boolean;
  /** Through it the caller shows the box as partly ticked. */
  selectAllRef: RefObject<HTMLInputElement | null>;
  onToggleAll: () => void;
  onAddClient: () => void;
  onAddProject: () => void;
}

/** The column headings, with the buttons that add a client or a project. */
export const TaskSheetHeader = memo(function TaskSheetHeader({
  isSelectable,
  allSelected,
  selectAllRef,
  onToggleAll,
  onAddClient,
  onAddProject,
  ...head
}: Props) {
  const { t } = useTranslation();
  const mayAdd = useMayAdd();
  // The tour mark sits on the span around the button, so it is absent from the page whenever the
  // button is. With mayAdd.client false, the && below yields false and no client button is
  // created.
  const adder = (tour: string, title: string, onClick: () => void) => (
    <span data-tour={tour}>
      <AddPlainButton title={title} onClick={onClick} height={14} width={14} />
    </span>
  );
  return (
    <SheetHead
      {...head}
      idPrefix="tsheet"
      columns={columns}
      lists={useTaskLookups()}
      tick={
        <th className="sheet-tick" data-tour={isSelectable ? 'tsheet-select-all' : undefined}>
          {isSelectable && (
            <input
              ref={selectAllRef}
              type="checkbox"
              title={t('taskSheet.selectAll')}
              aria-label={t('taskSheet.selectAll')}
              checked={allSelected}
              onChange={onToggleAll}
            />
          )}
        </th>
      }
      buttons={{
        client: mayAdd.client && adder('tsheet-add-client', t('taskSheet.addClient'), onAddClient),
        project: mayAdd.project && adder('tsheet-add-project', t('taskSheet.addProject'), onAddProject),
      }}
    />
  );
});
