/*
 * Adds or edits one task status in a dialog. `useRecordForm` holds the typed values, runs `check`
 * and saves through `add` or `change`, while the dialog and its fields all work on that one `form`
 * object. The stages to choose from come from a lookup. After a save the caller is told first and
 * the dialog closes next.
 */
import { useTranslation } from 'react-i18next';
import {
  editTaskStatus,
  getAllMasterTaskStatus,
  getAllTaskStatus,
  saveTaskStatus,
} from '@/core/api/statusConstraintService';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { ColourField } from '@/core/records/ColourField';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { EditedTaskStatus, MasterTaskStatus } from '@/core/types/taskStatus';

/**
 * Made once for the module, so the drafts do not belong to a single mounting of the form.
 */
const begunStatuses = draftsOf<EditedTaskStatus>('taskStatuses');

interface Props {
  isReadOnly: boolean;
  status: EditedTaskStatus;
  onClose: () => void;
  onSaved: () => void;
}

/**
 * Kept outside the component so that each render hands the same object to `useLookup`.
 */
const stageList: Lookup<MasterTaskStatus> = { key: 'masterStatuses', read: () => getAllMasterTaskStatus() };

export function TaskStatusForm({ status, isReadOnly, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const { list: stages } = useLookup(stageList);
  // An id of 0 counts as new, just like a missing one.
  const isNew = !status.id;
  const form = useRecordForm<EditedTaskStatus>({
    drafts: begunStatuses,
    start: status,
    // Reports one fault at a time, the stage before the name; `field` says which field the text
    // belongs to. Returning nothing means that the values may be saved.
    check: ({ masterId, name }) => {
      // The dropdown's first option has the value '', so going back to it is refused just as a
      // stage never chosen is. A chosen stage may be text: '2' passes as well as 2.
      if (!masterId) return { field: 'masterId', text: t('taskStatus.selectMasterStatusError') };
      // A name of blanks alone is refused; trimming is only for this test and leaves the typed
      // value as it is.
      if (!name?.trim()) return { field: 'name', text: t('taskStatus.enterTaskStatusNameError') };
    },
    add: saveTaskStatus,
    change: changeListed(getAllTaskStatus, editTaskStatus),
    savedText: t(isNew ? 'taskStatus.createSuccessToast' : 'taskStatus.updateSuccessToast'),
    failedText: t(isNew ? 'taskStatus.createErrorToast' : 'taskStatus.updateErrorToast'),
    // `onSaved` goes first so that the list starts reading anew before `onClose` takes the form
    // away.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  const { values, change } = form;
  // The title uses the name from `status`, so it stands still while the name field is being typed
  // in.
  return (
    <RecordDialog
      title={isNew ? t('taskStatus.createNewTaskStatus') : `${t('actionLegend.edit')} ${status.name}`}
      form={form}
      onClose={onClose}
      isReadOnly={isReadOnly}
    >
      <RecordField
        form={form}
        name="masterId"
        label={t('taskStatus.masterStatus')}
        isRequired
        hint={t('taskStatus.masterStatusHint')}
      >
        {(control) => (
          <Dropdown
            {...control}
            data={[
              { value: '', label: t('taskStatus.selectMasterStatus') },
              ...stages.map(({ id, masterStatus }) => ({ value: id, label: masterStatus })),
            ]}
            currentValue={values.masterId}
            onValueChange={change}
          />
        )}
      </RecordField>
      <RecordField form={form} name="name" label={t('taskStatus.taskStatusName')} isRequired />
      <ColourField form={form} label={t('taskStatus.colorCode')} />
      <RecordField
        form={form}
        name="description"
        label={t('taskStatus.formDescription')}
        placeholder={t('taskStatus.placeholder')}
        rows={4}
      />
      <CheckBoxField
        fieldLabel={t('taskStatus.isAdminOnly')}
        name="isAdminOnly"
        checked={values.isAdminOnly}
        onChange={change}
      />
      <CheckBoxField
        fieldLabel={t('taskStatus.isSupervisorOnly')}
        name="isSupervisorOnly"
        checked={values.isSupervisorOnly}
        onChange={change}
      />
    </RecordDialog>
  );
}
