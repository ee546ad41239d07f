/*
 * Draws the buttons for one project in the list: edit, delete, checklist and, behind a feature
 * flag, status constraints. It keeps no state and changes nothing itself: a click passes the
 * project to `open`, with the name of the dialog wanted, or to `remove`, and the owner of the list
 * does the rest. Each button names the project feature and the permission it needs, and the delete
 * button is also told whether the user is an admin.
 */
import ClipboardCheck from 'lucide-react/icons/clipboard-check';
import List from 'lucide-react/icons/list';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { isAdmin, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Project } from '@/core/types/project';

/**
 * `ProjectDialogs` tests for 'form' and 'checklist' and shows the status constraints for whatever
 * remains, so a name added here needs a branch of its own there.
 */
export type ProjectDialogName = 'form' | 'checklist' | 'constraints';
export type OpenProject = (dialog: ProjectDialogName, project: Project) => void;

interface Props {
  project: Project;
  open: OpenProject;
  remove: (project: Project) => void;
}

/**
 * The view permission serves both the checklist and the constraints button, although the checklist
 * dialog also lets lines be added and removed.
 */
const view = [permissions.view];
const edit = [permissions.edit];
const deletion = [permissions.delete];

/** What can be done with one project of the list. */
export function ProjectActions({ project, open, remove }: Props) {
  const { t } = useTranslation();
  return (
    <>
      <AccessEditIconButton
        featureCode={features.Project}
        permission={edit}
        title={t('projects.viewTitle')}
        onClick={() => open('form', project)}
      />
      <AccessDeleteIconButton
        featureCode={features.Project}
        permission={deletion}
        hasLegacyPermission={isAdmin()}
        title={t('projects.deleteTitleProject')}
        onClick={() => remove(project)}
      />
      <AccessInlineButton
        featureCode={features.Project}
        permission={view}
        className="icon-button"
        title={t('projects.viewChecklist')}
        aria-label={t('projects.viewChecklist')}
        onClick={() => open('checklist', project)}
      >
        <List size={16} strokeWidth={1.75} />
      </AccessInlineButton>
      {isFeatureFlagOn(featureFlags.StatusConstraints) && (
        <AccessInlineButton
          featureCode={features.Project}
          permission={view}
          className="icon-button"
          title={t('projects.statusConstraints')}
          aria-label={t('projects.statusConstraints')}
          onClick={() => open('constraints', project)}
        >
          <ClipboardCheck size={16} strokeWidth={1.75} />
        </AccessInlineButton>
      )}
    </>
  );
}
