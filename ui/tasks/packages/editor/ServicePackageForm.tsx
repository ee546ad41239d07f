import { useId, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstProject } from '@/core/addFirst/useAddFirst';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { RichEditor } from '@/core/richText/RichEditor';
import { startTour } from '@/core/tour/startTour';
import { TourButton } from '@/core/tour/TourButton';
import type { Project } from '@/core/types/project';
import type { ServicePackage } from '@/core/types/servicePackage';
import { packageFormSteps } from './packageFormSteps';
import { PackageTasks } from './PackageTasks';
import './ServicePackageForm.css';

interface Props {
  projects: readonly Project[];
  servicePackage: ServicePackage;
  /** Changes some fields. */
  setPackage: (change: Partial<ServicePackage>) => void;
  /** The field of the name, which says by itself when it is missing. */
  nameField: ReactNode;
  /** The package as it was last read. */
  stored: { data?: ServicePackage; failed: boolean; reload: () => Promise<unknown> };
}

/** A package with its tasks, which are there once it is saved. */
export function ServicePackageForm({ projects, servicePackage, setPackage, nameField, stored }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const firstProject = useAddFirstProject(({ id: projectId }) => setPackage({ projectId }));
  const readAgain = () => void stored.reload();
  return (
    <div className="package-form">
      <div className="package-form-tour">
        <TourButton
          title={t('tourButton.serviceForm')}
          onClick={() => void startTour(packageFormSteps(t, Boolean(servicePackage.id)))}
        />
      </div>
      <div data-tour="spf-name">{nameField}</div>
      <div data-tour="spf-description">
        <FieldRow label={t('servicePackage.description')}>
          <RichEditor
            content={servicePackage.description ?? ''}
            onChange={({ target }) => setPackage({ description: target.value })}
          />
        </FieldRow>
      </div>
      <div data-tour="spf-project">
        <FieldRow label={t('servicePackage.project')} htmlFor={`${id}-project`}>
          <DropdownV2
            id={`${id}-project`}
            data={firstProject.orAdd(asOptions(projects as Project[]))}
            currentValue={servicePackage.projectId}
            onValueChange={({ value }) => setPackage({ projectId: value })}
          />
        </FieldRow>
      </div>
      {firstProject.dialog}
      {servicePackage.id &&
        (stored.data ? (
          <PackageTasks servicePackage={stored.data} readAgain={readAgain} />
        ) : stored.failed ? (
          <ReadFailed retry={readAgain} />
        ) : (
          <LoadingSpinner variant="inline" />
        ))}
    </div>
  );
}
