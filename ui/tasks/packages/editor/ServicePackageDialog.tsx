/*
 * Creates or changes one package in a dialog. The id in state tells a stored package from a new
 * one: it drives the read, the source of the form and the wording of the toasts. What is read
 * serves twice, as late values for the form and as the origin of the task list. After the first
 * save of a new package the id is taken from the answer, so the same dialog carries on with the
 * stored one.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstProject } from '@/core/addFirst/useAddFirst';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import type { Lay } from '@/core/records/useDraft';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { changeNewest } from '@/core/http/changeNewest';
import type { ServicePackage } from '@/core/types/servicePackage';
import { getPackage, saveServicePackage, updateServicePackage } from '../servicePackageService';
import { ServicePackageForm } from './ServicePackageForm';

const begunPackages = draftsOf<ServicePackage>('packages');

interface Props {
  /** A row of the list; empty for a new package. */
  chosen: ServicePackage;
  onClose: () => void;
  onSaved: () => void;
}

/** Stays open after a save: a new package gets its tasks next. */
export function ServicePackageDialog({ chosen, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const { list: projects } = useLookup(lookups.projects);
  // The row only gives the first value; a new package gets its id further down, once it has been
  // stored.
  const [id, setId] = useState(chosen.id);
  const stored = useLatestRead(id, async () => (await getPackage(id ?? 0))?.data);
  const firstProject = projects[0]?.id;
  // Fills an empty project with the first of the list and leaves a chosen one alone. With projects
  // 4 and 9, a record without a project is sent with 4.
  const withProject = (record: ServicePackage) => ({
    ...record,
    projectId: record.projectId || firstProject,
  });

  /** The whole package is sent: what colleagues have changed since it was read stays. */
  const change = (packageId: number, lay: Lay<ServicePackage>) =>
    changeNewest<ServicePackage, ApiEnvelope<ServicePackage>>(`ServicePackages/${packageId}`, {
      // Reads again at the time of saving, because the copy in stored may have aged while the
      // dialog was open.
      read: () => getPackage(packageId),
      merge: lay,
      // The project is filled in after the merge, so the first project is used only when the
      // merged package still has none.
      send: (merged) => updateServicePackage(withProject(merged)),
    });
  // The order of the spreads in the late values matters: what was read overrides the row of the
  // list, and the row overrides the first project. A stored project 9 therefore wins over a first
  // project 4.
  const form = useRecordForm<ServicePackage, ApiEnvelope<ServicePackage>>({
    // What is typed lies over what is read, whenever that comes.
    start: id ? { id } : { currency: 'INR' },
    late: { projectId: firstProject, ...chosen, ...stored.data },
    drafts: begunPackages,
    source: id,
    // A title of blanks counts as missing. A missing project passes as long as there is a first
    // one, since withProject puts that in before sending; only an empty list of projects stops the
    // save here.
    check: ({ title, projectId }) => {
      if (!title?.trim()) return { field: 'title', text: t('servicePackage.warningToast'), isWarning: true };
      if (!(projectId || firstProject)) return { field: 'projectId', text: t('automation.needsProject') };
      return undefined;
    },
    add: (values, requestId) => saveServicePackage(withProject(values), requestId),
    change,
    savedText: t(id ? 'servicePackage.updateSuccessToast' : 'servicePackage.successToast'),
    failedText: t(id ? 'servicePackage.updateErrorToast' : 'servicePackage.errorToast'),
    toastsReasons: true,
    // The parent is told before anything else, so it hears of the save in each of the three
    // outcomes below.
    onSaved: ({ data }) => {
      onSaved();
      // For a stored package it ends with a new read, which also renews the task list; the rest
      // concerns a package that was just made.
      if (id) return void stored.reload();
      const made = data.model;
      // Saved again without its id it would be a second package.
      if (!made?.id) return onClose();
      // The form takes over the record from the answer, id included, and the new id in state then
      // has the package read, which brings the task section.
      form.reset(made);
      setId(made.id);
    },
  });

  // A project added by way of the dropdown is chosen in the form at once.
  const addFirst = useAddFirstProject(({ id: projectId }) => form.set({ projectId }));

  return (
    <RecordDialog title={t('servicePackage.servicePackageTemplates')} form={form} onClose={onClose}>
      <ServicePackageForm
        servicePackage={form.values}
        setPackage={form.set}
        nameField={
          <RecordField form={form} name="title" label={t('servicePackage.enterServicePackageName')} />
        }
        projectField={
          <RecordField form={form} name="projectId" label={t('servicePackage.project')}>
            {({ id: fieldId }) => (
              <DropdownV2
                id={fieldId}
                data={addFirst.orAdd(asOptions(projects))}
                currentValue={form.values.projectId}
                onValueChange={({ value: projectId }) => form.set({ projectId })}
              />
            )}
          </RecordField>
        }
        stored={stored}
      />
      {addFirst.dialog}
    </RecordDialog>
  );
}
