/*
 * Shows one package, read by the id in the route, with its template tasks and a dialog to add or
 * edit one. The buttons for a new task, a new sub-task and an edit all go through `openTask`,
 * which fills `edited`; that state opens the dialog, and clearing it closes the dialog. Storing
 * and deleting are left to `useTemplateTasks`, which has the package read again after a success,
 * so the panels follow the server and not the draft.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Link, useNavigate, useParams } from 'react-router';
import { AccessButton } from '@/core/access/accessButtons';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { FormattedText } from '@/core/text/FormattedText';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskDialog } from '../PackageTaskDialog';
import { getPackage } from '../servicePackageService';
import { useTemplateTasks } from '../useTemplateTasks';
import { PackageTasksLists } from './PackageTasksLists';
import './ServicePackageConfigurePage.css';

const create = [permissions.create];
const edit = [permissions.edit];

/** One package with its tasks on a page of its own. */
export function ServicePackageConfigurePage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // A missing or non-numeric parameter becomes 0: `12` gives 12, while `abc` gives NaN and then 0.
  // The rest of the page can therefore count on a number.
  const id = Number(useParams().id) || 0;
  // The optional access turns a read without a reply into undefined data instead of an exception.
  const { data, failed, reload } = useLatestRead(id, async () => (await getPackage(id))?.data);
  useBreadCrumb(
    {
      text: data?.title || t('breadCrumb.servicepackage'),
      key: 'service-package',
      link: `#${appRoutes.ServicePackage}/${id}`,
    },
    true,
  );
  // Undefined means that the dialog is closed.
  const [edited, setEdited] = useState<ServicePackageTask>();
  // The package id is laid over the task last, which ties new tasks to this page's package: on
  // page 1, `{ parentServicePackageTaskId: 5 }` becomes `{ parentServicePackageTaskId: 5,
  // servicePackageId: 1 }`. The copy also leaves the listed task untouched.
  const openTask = (task: ServicePackageTask) => setEdited({ ...task, servicePackageId: id });
  const { save, remove } = useTemplateTasks(() => void reload());

  // Data that is present wins over a failure, so the error with its retry appears when there is
  // nothing to show, and the spinner when there is neither data nor a failure.
  return (
    <>
      <header className="package-page-head">
        <div>
          <Link to={appRoutes.ServicePackage}>
            ←{'\u00a0'}
            {t('menu.servicePackages')}
          </Link>
          {data && (
            <>
              <h1>{data.title}</h1>
              <FormattedText html={data.description} />
            </>
          )}
        </div>
        <div className="package-page-actions">
          <AccessButton
            featureCode={features.ServicePackage}
            permission={create}
            type="primary"
            label={t('servicePackage.addTask')}
            disabled={!data}
            onClick={() => openTask({ order: 1 })}
          />
          <AccessButton
            featureCode={features.ServicePackage}
            permission={edit}
            type="outline-primary"
            label={t('servicePackage.onboardClient')}
            onClick={() => void navigate(`${appRoutes.ServicePackageClient}/${id}`)}
          />
        </div>
      </header>
      {data ? (
        <PackageTasksLists tasks={data.servicePackageTasks ?? []} onEdit={openTask} onDelete={remove} />
      ) : failed ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : (
        <LoadingSpinner variant="inline" />
      )}
      {edited && (
        <PackageTaskDialog
          heading={t('servicePackage.addTask')}
          task={edited}
          // It stays open, for several tasks of a kind.
          save={async (draft) => void (await save(draft))}
          onClose={() => setEdited(undefined)}
        />
      )}
    </>
  );
}
