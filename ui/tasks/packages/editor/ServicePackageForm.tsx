/*
 * Lays out the fields of a package and, once it has an id, its tasks below. The fields show
 * servicePackage, which may hold unsaved input, while the tasks come from stored, the copy last
 * read, so typing in the fields does not alter the list. Until that copy is there, a spinner or,
 * after a failed read, a retry takes its place.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { RichEditor } from '@/core/richText/RichEditor';
import { startTour } from '@/core/tour/startTour';
import { TourButton } from '@/core/tour/TourButton';
import type { ServicePackage } from '@/core/types/servicePackage';
import { packageFormSteps } from './packageFormSteps';
import { PackageTasks } from './PackageTasks';
import './ServicePackageForm.css';

interface Props {
  servicePackage: ServicePackage;
  /** Changes some fields. */
  setPackage: (change: Partial<ServicePackage>) => void;
  /** These two say by themselves when they are missing. */
  nameField: ReactNode;
  /**
   * Both fields arrive ready made, because they are tied to the form object of the dialog, which
   * is not passed down here.
   */
  projectField: ReactNode;
  /** The package as it was last read. */
  stored: { data?: ServicePackage; failed: boolean; reload: () => Promise<unknown> };
}

/** A package with its tasks, which are there once it is saved. */
export function ServicePackageForm({ servicePackage, setPackage, nameField, projectField, stored }: Props) {
  const { t } = useTranslation();
  // Serves the retry button and the task list alike. The data is looked at before the failure, so
  // as long as stored still holds a package, its tasks stay on screen even if a later read fails.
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
            label={t('servicePackage.description')}
            content={servicePackage.description ?? ''}
            onChange={({ target }) => setPackage({ description: target.value })}
          />
        </FieldRow>
      </div>
      <div data-tour="spf-project">{projectField}</div>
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
