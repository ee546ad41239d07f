/*
 * Shows the projects of the user's company in a grid, with buttons to export, add, edit and
 * delete. A single read feeds the count, the grid and the legend, and `reload` repeats it after a
 * deletion or a saved form. The row buttons don't come through the columns' arguments: the page
 * puts a render function in `RowActionsContext`, and the buttons it draws call back into `open` or
 * `remove`. `opened` says which dialog is showing and for which project.
 */
import type { ModelUpdatedEvent } from 'ag-grid-community';
import { useCallback, useMemo, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddButton, AccessExportButton } from '@/core/access/accessButtons';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { deleteProject, getProjectSearch } from '@/core/api/projectService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { DataGrid } from '@/core/grid/DataGrid';
import type { DataGridHandle } from '@/core/grid/dataGridProps';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { getUserCompanyId, isAdmin } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { RereadContext } from '@/core/records/useRereadAfterFailure';
import { RecordHead } from '@/core/records/RecordHead';
import { RowActionsContext } from '@/core/records/rowActions';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Project } from '@/core/types/project';
import { ActionLegend } from '@/core/controls/display/ActionLegend';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ProjectActions, type OpenProject, type ProjectDialogName } from './ProjectActions';
import { POSITION_COLUMN, projectColumns } from './projectColumns';
import { ProjectDialogs } from './ProjectDialogs';
import './ProjectPage.css';

const view = [permissions.view];
const create = [permissions.create];
/**
 * The position is worked out from the row's current index and is not part of its data, so sorting
 * doesn't count as a change of the cell. Without this refresh, a row that moves from fifth to
 * first place could still show 5 instead of 1.
 */
const numberRows = ({ api }: ModelUpdatedEvent) => api.refreshCells({ columns: [POSITION_COLUMN] });

export function ProjectPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.projects'), key: 'projects', link: `#${appRoutes.ProjectPage}` }, true);
  // Lets the export button reach the grid. It is null while the failure card stands in the grid's
  // place, hence the optional call.
  const grid = useRef<DataGridHandle>(null);
  // Undefined means that no dialog is open; a dialog without a project is the form for a new one.
  const [opened, setOpened] = useState<{ dialog: ProjectDialogName; project?: Project }>();
  const {
    data: projects,
    failed,
    reload,
  } = useLatestRead('all', async () => (await getProjectSearch(getUserCompanyId()))?.data);

  // Kept stable because `actions` depends on it: a new function would change the context value and
  // redraw the buttons of the rows.
  const open = useCallback<OpenProject>((dialog, project) => setOpened({ dialog, project }), []);
  const close = useCallback(() => setOpened(undefined), []);

  const { run } = useOneAtATime();
  const deleteOne = useCallback(
    async ({ id }: Project) => {
      // `remove` drops the promise with `void`, so nothing else in this page would handle a
      // rejection. Errors thrown by the question or the request are therefore logged and shown
      // here.
      try {
        // The question is asked inside what `run` guards, so the deletion counts as running from
        // the moment the dialog opens, not just from the request.
        const isSure = await confirmDialog({
          title: t('projects.deleteTitle'),
          text: t('projects.deleteText'),
          confirmText: t('projects.confirmButtonText'),
          cancelText: t('projects.cancelButtonText'),
          icon: 'warning',
          danger: true,
        });
        // Declining ends the run without a request or a message.
        if (!isSure) return;
        const body = (await deleteProject(id))?.data;
        if (succeeded(body)) {
          showSuccessToast(t('projects.deleteSuccessToast'));
          await reload();
        } else {
          showErrorMessages(body?.errorMessage, t('projects.deleteErrorToast'));
        }
      } catch (error) {
        logFailure('Project deletion failed:', error);
        showErrorToast(t('projects.deleteErrorToast'));
      }
    },
    [reload, t],
  );
  const remove = useCallback(
    (project: Project) => void run(() => deleteOne(project), project.id),
    [run, deleteOne],
  );

  // Depends on the translation alone. As the row buttons arrive through the context, a change of
  // their callbacks leaves the column definitions as they are.
  const columns = useMemo(() => projectColumns(t), [t]);
  const actions = useCallback(
    (project: Project) => <ProjectActions project={project} open={open} remove={remove} />,
    [open, remove],
  );
  const legend = [
    { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
    { ...legendIcons.delete, label: t('actionLegend.delete'), showCondition: isAdmin() },
    { ...legendIcons.viewChecklist, label: t('actionLegend.viewChecklist') },
  ];

  // `projects?.length !== 0` also holds while the projects are undefined, so the export button and
  // the legend disappear once an empty list has arrived, not during the first read. The failure
  // card needs both a failure and no projects; if rows are still held after a failed reread, the
  // grid stays. The dialogs sit inside `RereadContext`, which gives them the page's `reload`.
  return (
    <section className="project-page">
      <RecordHead
        title={t('projects.title')}
        description={t('projects.description')}
        count={projects?.length}
      >
        {projects?.length !== 0 && (
          <AccessExportButton
            featureCode={features.Project}
            permission={view}
            label={t('common.exportAsCSV')}
            onClick={() => grid.current?.exportCsv()}
          />
        )}
        <AccessAddButton
          featureCode={features.Project}
          permission={create}
          label={t('common.addProject')}
          onClick={() => setOpened({ dialog: 'form' })}
        />
      </RecordHead>
      {failed && !projects ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : (
        <RowActionsContext value={actions as (record: unknown) => ReactNode}>
          <DataGrid<Project>
            ref={grid}
            rowData={projects}
            columnDefs={columns}
            emptyText={t('records.noProjects')}
            floatingFilter
            onModelUpdated={numberRows}
          />
          {projects?.length !== 0 && <ActionLegend icons={legend} />}
        </RowActionsContext>
      )}
      <RereadContext value={reload}>
        {opened && <ProjectDialogs {...opened} onClose={close} onSaved={() => void reload()} />}
      </RereadContext>
    </section>
  );
}
