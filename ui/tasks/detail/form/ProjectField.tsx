/*
 * Lets the user pick the task's project or add a new one from the same row. The dropdown writes
 * projectId by itself through SelectField; a new project comes back from the dialog through
 * takeNew, which extends the list and selects the entry.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { orAddFirst } from '@/core/controls/selects/addFirst';
import { asOptions } from '@/core/controls/selects/asOptions';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { DefaultSelect } from '@/core/tables/taskBoardTables';
import type { Project } from '@/core/types/project';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import { ProjectCreateOrEdit } from '@/core/projects/ProjectCreateOrEdit';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { SelectField } from './SelectField';

interface Props {
  projectId?: number | null;
  setTask: SetTask;
}

export const ProjectField = memo(function ProjectField({ projectId, setTask }: Props) {
  const { t } = useTranslation();
  const { projects, setProjects } = useTaskLookups();
  const isNarrow = useIsNarrow();
  // SelectField keeps its row enabled in a read-only form, so the add button has to be left out
  // here.
  const isReadOnly = useIsReadOnly();
  const [isAdding, setAdding] = useState(false);
  // Doubles as a switch: it is falsy for those who may not add a project, and both ways to the
  // dialog depend on it.
  const addLabel = useMayAdd().project && t('taskSheet.addProject');
  const { isKnown } = useLookup(lookups.projects);
  // The label is passed on only once the projects are known, so a list that is still loading is
  // not taken for an empty one.
  const choices = useMemo(
    () => [DefaultSelect, ...orAddFirst(asOptions(projects), isKnown && addLabel, () => setAdding(true))],
    [projects, isKnown, addLabel],
  );

  const takeNew = useCallback(
    (project?: Project) => {
      // The callback may come without a project; then list and task stay as they are.
      if (!project) return;
      // The context need not offer a setter. The task gets the new id even then.
      setProjects?.((old) => [...old, project]);
      setTask((old) => ({ ...old, projectId: project.id }));
    },
    [setProjects, setTask],
  );

  return (
    <>
      <SelectField
        label={t('taskForm.project')}
        id="task-form-project"
        anchor="task-form-project"
        name="projectId"
        data={choices}
        value={projectId}
        setTask={setTask}
        extra={
          !isNarrow &&
          !isReadOnly &&
          addLabel && (
            <AddPlainButton title={addLabel} width={24} height={24} onClick={() => setAdding(true)} />
          )
        }
      />
      {isAdding && <ProjectCreateOrEdit isModalOpen setModalOpen={setAdding} saveCallback={takeNew} />}
    </>
  );
});
