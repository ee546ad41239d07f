import { useTranslation } from 'react-i18next';
import { replySucceeded } from '../api/replyBodies';
import { editProject, getProjects, saveProject } from '@/core/api/projectService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft, type Lay } from '@/core/records/useDraft';
import { refusedField, useRefusedField } from '@/core/records/refusedField';
import { useRereadAfterFailure } from '@/core/records/useRereadAfterFailure';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { getUserCompanyId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Project } from '@/core/types/project';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { ESTIMATE, openEstimate, type ProjectRecord } from './projectEstimate';
import { ProjectForm } from './ProjectForm';

interface Props {
  isModalOpen: boolean;
  /** Called with false when the dialog closes. */
  setModalOpen: (isOpen: boolean) => void;
  /** Absent for a new project. */
  projectEdit?: Project;
  /** Runs after the dialog has closed on a save, with the project as the server stored it. */
  saveCallback: (project?: Project) => void;
}

const begunProjects = draftsOf<ProjectRecord>('projects', {
  together: [ESTIMATE],
  labels: {
    name: 'projectForm.projectName',
    description: 'projectForm.description',
    categoryId: 'projectForm.category',
    defaultEstimate: 'projectForm.defaultEstimate',
  },
});

const newProject = (): ProjectRecord => ({
  companyId: getUserCompanyId(),
  categoryId: 1,
  defaultEstimate: '',
});

/** Creates a project or edits one; drawn while open. */
export function ProjectCreateOrEdit(props: Props) {
  // Compared by content: a caller that makes the same record anew must not wipe out what was typed.
  return props.isModalOpen && <ProjectDialog key={JSON.stringify(props.projectEdit)} {...props} />;
}

function ProjectDialog({ setModalOpen, projectEdit, saveCallback }: Props) {
  const { t } = useTranslation();
  const draft = useStartedDraft(begunProjects, projectEdit?.id ?? 'new', () =>
    openEstimate(projectEdit ?? newProject()),
  );
  const entered = draft.value;
  const { list: categories } = useLookup(
    isFeatureFlagOn(featureFlags.CategoryInProject) ? lookups.projectCategories : undefined,
  );
  // A new one starts in the first category that the firm itself has.
  const isOwn = categories.some(({ id }) => id === Number(entered.categoryId));
  const categoryId = projectEdit || isOwn ? entered.categoryId : (categories[0]?.id ?? entered.categoryId);
  const project = { ...entered, categoryId };
  const { fault, mark } = useRefusedField(entered);
  const { busy, run } = useOneAtATime();
  const noteOutcome = useRereadAfterFailure();

  /** The whole record is sent, and the one the form opened with may undo what colleagues have changed since. */
  const change = (id: number, lay: Lay<ProjectRecord>) =>
    changeListed(
      () => getProjects(getUserCompanyId()),
      (record) => editProject({ ...project, ...record, id } as Project),
    )(id, (newest?: ProjectRecord) => lay(newest && openEstimate(newest)));

  const save = async () => {
    const { id } = project;
    const add = (_: ProjectRecord, requestId: string) => saveProject(project as Project, requestId);
    const reply = await draft.save({ add, change }, replySucceeded);
    noteOutcome(replySucceeded(reply));
    const body = reply?.data;
    if (!succeeded(body)) {
      mark(refusedField(body));
      showErrorMessages(
        body?.errorMessage ?? listErrorMessages(body?.errors),
        id ? 'Failed to update project' : t('projects.errorToast'),
      );
      return;
    }
    showSuccessToast(t(id ? 'projects.updateSuccessToast' : 'projects.successToast'));
    setModalOpen(false);
    saveCallback(body?.model);
  };

  return (
    <ModalPopupV2
      title={project.name || t('projectForm.newProject')}
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={draft.closeWith(() => setModalOpen(false))}
    >
      <ProjectForm project={project} setProject={(next) => draft.type(() => next)} fault={fault} />
    </ModalPopupV2>
  );
}
