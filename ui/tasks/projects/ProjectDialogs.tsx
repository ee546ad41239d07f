import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import type { Project } from '@/core/types/project';
import { StatusConstraintEntityType } from '@/core/types/statusConstraint';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { StatusConstraintLinks } from '@/tasks/constraints/StatusConstraintLinks';
import type { ProjectDialogName } from './ProjectActions';
import { ProjectChecklist } from './ProjectChecklist';
import { ProjectCreateOrEdit } from '@/core/projects/ProjectCreateOrEdit';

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
  const [line, setLine] = useState('');
  const close = useAskBeforeClose(line.trim() !== '', onClose);
  if (dialog === 'form' || !project) {
    return (
      <ProjectCreateOrEdit isModalOpen setModalOpen={onClose} projectEdit={project} saveCallback={onSaved} />
    );
  }
  return (
    <ModalPopup onClose={close}>
      {dialog === 'checklist' ? (
        <>
          <h2>{t('checklist.checklist')}</h2>
          <ProjectChecklist isListOnly={false} projectId={project.id} text={line} setText={setLine} />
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
