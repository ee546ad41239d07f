/*
 * Picks the dialog for one project: the form, the checklist or the status constraints. The form is
 * given its own open and close props, while the other two share a `ModalPopup`. The draft of the
 * next checklist line is held here, above `ProjectChecklist`, because closing the popup has to go
 * through that draft.
 */
import { useTranslation } from 'react-i18next';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { Project } from '@/core/types/project';
import { StatusConstraintEntityType } from '@/core/types/statusConstraint';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { StatusConstraintLinks } from '@/tasks/constraints/StatusConstraintLinks';
import type { ProjectDialogName } from './ProjectActions';
import { ProjectChecklist } from './ProjectChecklist';
import { ProjectCreateOrEdit } from '@/core/projects/ProjectCreateOrEdit';

/**
 * Made once for the module, so the drafts are not tied to one mounted dialog; the key with the
 * project id keeps them apart.
 */
const drafts = draftsOf<{ checkListName: string }>();
const emptyLine = () => ({ checkListName: '' });

interface Props {
  dialog: ProjectDialogName;
  /** Absent for a new project, which has only its form. */
  project?: Project;
  onClose: () => void;
  onSaved: () => void;
}

/** The dialog that the projects page has open for one project. */
export function ProjectDialogs({ dialog, project, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  // Hooks must run on every render, so the draft is started even when the form is shown. Project
  // 12 has the key `project 12`; a new project has `project undefined`.
  const line = useStartedDraft(drafts, `project ${project?.id}`, emptyLine);
  // A missing project leads to the form whatever the dialog name says, which lets the code below
  // rely on `project.id`.
  if (dialog === 'form' || !project) {
    return (
      <ProjectCreateOrEdit isModalOpen setModalOpen={onClose} projectEdit={project} saveCallback={onSaved} />
    );
  }
  return (
    <ModalPopup onClose={line.closeWith(onClose)}>
      {dialog === 'checklist' ? (
        <>
          <h2>{t('checklist.checklist')}</h2>
          <ProjectChecklist isListOnly={false} projectId={project.id} line={line} />
        </>
      ) : (
        <>
          <h2>{t('statusConstraint.title')}</h2>
          <StatusConstraintLinks
            entityType={StatusConstraintEntityType.Project}
            entityId={project.id}
            showDefaultsHint
          />
        </>
      )}
    </ModalPopup>
  );
}
