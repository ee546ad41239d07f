/*
 * Lists the checklist lines of one project in a grid, with a button to remove each and, unless it
 * is list-only, a form to add one. The lines are read from the server again after a successful
 * addition or removal instead of being patched locally. The text being typed is not state of this
 * component: it sits in the `line` draft handed in from outside, which also supplies the request
 * id when the line is stored.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import { useCallback, useMemo, type FormEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteProjectChecklist, getProjectchecklist, saveProjectChecklist } from '@/core/api/projectService';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { OpenDraft } from '@/core/records/useDraft';
import type { ProjectChecklistLine } from '@/core/types/project';
import { TextField } from '@/core/controls/fields/TextField';
import './ProjectChecklist.css';

interface Props {
  /** Without the entry of new lines. */
  isListOnly: boolean;
  projectId: number;
  /** The next line, which the dialog around doesn't drop without a question. */
  line: Pick<OpenDraft<{ checkListName: string }>, 'value' | 'change' | 'save' | 'fillIn'>;
}

/**
 * The grid passes its own parameters; `label` and `remove` are added to them by the
 * `cellRendererParams` of the column.
 */
interface CellParams extends ICellRendererParams<ProjectChecklistLine> {
  label: string;
  remove: (id: number) => void;
}

/**
 * Draws nothing for a row without data. The accessible name joins the label and the line, so that
 * the buttons can be told apart: `Remove` and `Passport` give `Remove Passport`.
 */
const RemoveCell = ({ data, label, remove }: CellParams) =>
  data && (
    <button
      type="button"
      className="link-button project-checklist-remove"
      aria-label={`${label} ${data.checkListName}`}
      onClick={() => remove(data.id)}
    >
      {label}
    </button>
  );

/** The lines that tasks generated for the project start with. */
export function ProjectChecklist({ isListOnly, projectId, line }: Props) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();
  // A second guard, so that adding and removing don't share one. The id of the line goes along
  // with each removal.
  const { run: runRemoval } = useOneAtATime();
  const {
    data: lines,
    failed,
    reload,
  } = useLatestRead(projectId, async () => (await getProjectchecklist(projectId))?.data);

  const add = async () => {
    // Remembered for the comparison after the save. If `Passport` was sent and the field still
    // holds it, the field is emptied; if it holds `Visa` by then, that text stays.
    const text = line.value?.checkListName;
    // An absent or empty text stops here, before a request is made.
    if (!text) {
      showWarningToast(t('projectChecklist.warningToast'));
      return;
    }
    // The draft knows just the typed text, so the project it belongs to is added at the moment of
    // storing.
    const store = (typed: { checkListName: string }, requestId: string) =>
      saveProjectChecklist({ projectId, ...typed }, requestId);
    const body = (await line.save({ add: store }, replySucceeded))?.data;
    if (succeeded(body)) {
      showSuccessToast(t('projectChecklist.addedSuccessToast'));
      // The next line may have been begun meanwhile.
      line.fillIn((now) => (now.checkListName === text ? { checkListName: '' } : now));
      await reload();
    } else {
      showErrorMessages(body?.errorMessage, t('projectChecklist.addedErrorToast'));
    }
  };
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    void run(add);
  };

  const removeLine = useCallback(
    async (id: number) => {
      const body = (await deleteProjectChecklist(id))?.data;
      if (succeeded(body)) {
        showSuccessToast(t('projectChecklist.deleteSuccessToast'));
        await reload();
      } else {
        showErrorToast(body?.error || t('projectChecklist.deleteErrorToast'));
      }
    },
    [reload, t],
  );
  // Wrapped, like `removeLine`, because the column definitions below depend on it: a new function
  // on each render would hand the grid new columns each time.
  const remove = useCallback(
    (id: number) => void runRemoval(() => removeLine(id), id),
    [runRemoval, removeLine],
  );

  const columns = useMemo(
    (): ColDef<ProjectChecklistLine>[] => [
      { field: 'id', headerName: t('columnDefs.id'), width: 80 },
      { field: 'checkListName', headerName: t('checklist.checkListName') },
      {
        colId: 'remove',
        headerName: '',
        width: 110,
        sortable: false,
        filter: false,
        cellRenderer: RemoveCell,
        cellRendererParams: { label: t('checklist.remove'), remove },
      },
    ],
    [t, remove],
  );

  // The rows are undefined until the read has an outcome and an empty list when it failed without
  // data, so a failure doesn't look like a read still under way. Lines that are present are shown
  // even after a failed reread.
  return (
    <div className="project-checklist">
      {!isListOnly && (
        <form className="project-checklist-entry" onSubmit={submit}>
          <TextField
            label={t('checklist.checklistItem')}
            name="checkListName"
            value={line.value?.checkListName ?? ''}
            onChange={line.change}
          />
          <button type="submit" className="button button-primary">
            {t('checklist.addChecklist')}
          </button>
        </form>
      )}
      <DataGrid<ProjectChecklistLine> rowData={lines ?? (failed ? [] : undefined)} columnDefs={columns} />
    </div>
  );
}
