import { useTranslation } from 'react-i18next';
import { editProject, getProjects, saveProject } from '../api/projectService';
import { replySucceeded } from '../api/replyBodies';
import type { ApiEnvelope } from '../http/apiEnvelope';
import { lookups } from '../lookups/lookups';
import { useLookup } from '../lookups/useLookup';
import { changeListed } from '../records/changeListed';
import { draftsOf } from '../records/draftsOf';
import { RecordDialog } from '../records/RecordDialog';
import { useRecordForm } from '../records/useRecordForm';
import { getUserCompanyId, isFeatureFlagOn } from '../session/loginStore';
import { featureFlags } from '../tables/featureFlags';
import type { Project } from '../types/project';
import { withHalves, type ProjectRecord } from './projectEstimate';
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
  labels: {
    name: 'projectForm.projectName',
    description: 'projectForm.description',
    categoryId: 'projectForm.category',
    defaultEstimate: 'projectForm.defaultEstimate',
  },
});

const FIRST_CATEGORY = 1;

/** Creates a project or edits one; drawn while open. */
export function ProjectCreateOrEdit(props: Props) {
  // Compared by content: a caller that makes the same record anew must not wipe out what was typed.
  return props.isModalOpen && <ProjectDialog key={JSON.stringify(props.projectEdit)} {...props} />;
}

function ProjectDialog({ setModalOpen, projectEdit, saveCallback }: Props) {
  const { t } = useTranslation();
  const { list: categories } = useLookup(
    isFeatureFlagOn(featureFlags.CategoryInProject) ? lookups.projectCategories : undefined,
  );
  // A new one starts in the first category that the firm itself has.
  const category = categories.find(({ id }) => id === FIRST_CATEGORY) ?? categories[0];
  const form = useRecordForm<ProjectRecord, ApiEnvelope<Project>>({
    start: () => projectEdit ?? { companyId: getUserCompanyId(), defaultEstimate: '0' },
    late: projectEdit ? undefined : { categoryId: category?.id ?? FIRST_CATEGORY },
    drafts: begunProjects,
    add: (project, requestId) => saveProject(withHalves(project) as Project, requestId),
    change: changeListed(
      () => getProjects(getUserCompanyId()),
      (project: Project) => editProject(withHalves(project) as Project),
    ),
    isSaved: replySucceeded,
    savedText: t(projectEdit ? 'projects.updateSuccessToast' : 'projects.successToast'),
    failedText: projectEdit ? 'Failed to update project' : t('projects.errorToast'),
    toastsReasons: true,
    onSaved: ({ data }) => {
      setModalOpen(false);
      saveCallback(data.model);
    },
  });
  return (
    <RecordDialog
      title={form.values.name || t('projectForm.newProject')}
      form={form}
      onClose={() => setModalOpen(false)}
      isSmall
    >
      <ProjectForm project={form.values} setProject={form.set} fault={form.fault} />
    </RecordDialog>
  );
}
