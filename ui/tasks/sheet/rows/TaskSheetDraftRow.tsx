import { Plus } from 'lucide-react';
import { memo, useEffect, useEffectEvent, useMemo, useRef, useState, type FocusEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { withAccess } from '@/core/access/withAccess';
import { showErrorToast } from '@/core/feedback/toasts';
import { useToday } from '@/core/hooks/useToday';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft, type OpenDraft } from '@/core/records/useDraft';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import type { SheetSelectHandle } from '@/core/controls/selects/SheetSelect';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { emptyDraft, generatedTitle, type SheetDraft } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import { missingCell, missingTexts, type MissingCell } from '@/tasks/sheet/list/missingCell';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import { TypedCells } from './TypedCells';

interface Props {
  /** Saves what is typed; resolves to true when the task was created. */
  onCreate: (save: OpenDraft<SheetDraft>['save']) => Promise<boolean>;
  /** Chosen in the row as soon as it is given. */
  added?: Partial<SheetEdit>;
  onAddClient: () => void;
  onAddProject: () => void;
}

const begunTasks = draftsOf<SheetDraft>('newRows', { keepsStart: true, waits: true });

/** The first row of the sheet, in which the next task is typed. */
export const TaskSheetDraftRow = memo(function TaskSheetDraftRow({
  onCreate,
  added,
  onAddClient,
  onAddProject,
}: Props) {
  const { t } = useTranslation();
  const { clients, projects, statusOptions, readMissing } = useTaskLookups();
  const today = useToday();
  // Left open over midnight, the row dates the first task of the morning by the new day.
  const empty = useMemo(() => emptyDraft(today), [today]);
  const {
    value = empty,
    isChanged,
    type,
    fillIn,
    save: saveDraft,
    discard,
    next,
    form,
  } = useDraft(begunTasks, 'row', empty);
  const isTitled = value.titleTouched || value.title !== '';
  const draft = isTitled
    ? value
    : { ...value, title: generatedTitle(value.clientId, value.projectId, clients, projects) };
  const client = useRef<SheetSelectHandle>(null);
  const project = useRef<SheetSelectHandle>(null);
  const [missing, setMissing] = useState<MissingCell>();
  const row = useRef<HTMLTableRowElement>(null);
  /** How many tasks are on their way to the server. */
  const sending = useRef(0);
  // A new task gets the first status.
  const isReady = statusOptions.length > 0;

  const change = (fields: Partial<SheetEdit>) => {
    if (missing && missing in fields) setMissing(undefined);
    // From then on the title is the user's, also when he empties it.
    if ('title' in fields) fillIn((old) => ({ ...old, titleTouched: true }));
    type((old) => ({ ...old, ...fields }));
  };

  const choose = useEffectEvent(change);
  useEffect(() => {
    if (added) choose(added);
  }, [added]);

  /** A refused task comes back as soon as nothing else is being typed or chosen in the row. */
  const putBack = () => {
    const openList = row.current?.querySelector('.select-input:focus[aria-expanded=true]');
    if (row.current && !openList) next();
  };
  const save = async () => {
    // The second half of a double click finds the next task's row.
    if (!isReady || (sending.current > 0 && !isChanged)) return;
    if (goToWrongDay('.task-sheet-draft')) return;
    const lack = missingCell(draft, false);
    setMissing(lack);
    if (lack) {
      if (lack === 'targetDate') document.getElementById('tsheet-draft-targetDate')?.focus();
      else (lack === 'clientId' ? client : project).current?.focus();
      showErrorToast(t(missingTexts[lack]));
      return;
    }
    sending.current++;
    const created = onCreate(saveDraft);
    // The next task is typed while this one is on its way.
    next();
    client.current?.focus();
    await created;
    sending.current--;
    putBack();
  };
  const giveUp = () => {
    discard();
    next();
    setMissing(undefined);
    client.current?.focus();
  };

  // Without the lists that could not be read nothing can be chosen: whoever turns to the row asks for them again.
  const enter = ({ relatedTarget }: FocusEvent) => {
    if (!row.current?.contains(relatedTarget)) readMissing?.();
  };
  return (
    <tr
      ref={row}
      className="task-sheet-draft"
      data-tour="tsheet-draft-row"
      onKeyDown={rowKeys(() => void save(), giveUp)}
      onFocus={enter}
      onBlur={(event) => row.current?.contains(event.relatedTarget) || putBack()}
      onPointerDown={() => isReady || readMissing?.()}
    >
      <td className="sheet-tick">
        <Plus size={14} aria-hidden />
      </td>
      <TypedCells
        value={draft}
        form={form}
        onChange={change}
        isDisabled={!isReady}
        client={client}
        project={project}
        onAddClient={onAddClient}
        onAddProject={onAddProject}
        missing={missing}
      />
      <td className="col-actions">
        <span className="sheet-actions" title={t('taskSheet.save')} data-tour="tsheet-draft-save">
          <SaveIconButton onClick={() => void save()} />
        </span>
      </td>
    </tr>
  );
});

export const AccessTaskSheetDraftRow = withAccess(TaskSheetDraftRow, {
  feature: features.Task,
  permissions: [permissions.create],
});
