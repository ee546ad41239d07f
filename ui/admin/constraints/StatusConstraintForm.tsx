/*
 * Shows the dialog in which one status constraint is created or changed. `useRecordForm` holds the
 * values being typed, and the fields write to them through `change` and `set`. The form is handed
 * `findConstraintFault` as its check and the service calls for adding and changing. Whether the
 * constraint has an id decides the title and the toasts. After a save the parent is told first,
 * and then the dialog is closed.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import {
  editStatusConstraint,
  getAllStatusConstraints,
  saveStatusConstraint,
} from '@/core/api/statusConstraintService';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { asOptions } from '@/core/controls/selects/asOptions';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { HttpReply } from '@/core/http/httpHelper';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { StatusConstraint } from '@/core/types/statusConstraint';
import { findConstraintFault, type EditedConstraint } from './constraint';
import { ConstraintFields } from './ConstraintFields';

/**
 * Made once for the module and not per render, so every opening of the dialog hands the form the
 * same drafts object.
 */
const begunConstraints = draftsOf<EditedConstraint>('constraints');

interface Props {
  isReadOnly: boolean;
  constraint: EditedConstraint;
  onClose: () => void;
  onSaved: () => void;
}

/**
 * The service's reply has its list under `data.model`. This lifts the list up to `data`, so that
 * `changeListed` is given a read whose data is the records themselves. A missing `model` becomes
 * an empty list, and a falsy reply is passed on as it is.
 */
async function readConstraints(): HttpReply<StatusConstraint[]> {
  const reply = await getAllStatusConstraints();
  return reply && { ...reply, data: reply.data.model ?? [] };
}

export function StatusConstraintForm({ constraint, isReadOnly, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const statuses = asOptions(useLookup(lookups.statuses).list);
  // An absent id and an id of 0 both count as new.
  const isNew = !constraint.id;
  const form = useRecordForm<EditedConstraint>({
    start: constraint,
    drafts: begunConstraints,
    check: (values) => findConstraintFault(t, values),
    // The cast does nothing at run time. `EditedConstraint` lets `toStatusId` be null or absent,
    // and `findConstraintFault` reports either as a fault.
    add: (values, requestId) => saveStatusConstraint(values as StatusConstraint, requestId),
    change: changeListed(readConstraints, editStatusConstraint),
    isSaved: replySucceeded,
    savedText: t(isNew ? 'statusConstraint.createSuccessToast' : 'statusConstraint.updateSuccessToast'),
    failedText: t(isNew ? 'statusConstraint.createErrorToast' : 'statusConstraint.updateErrorToast'),
    toastsReasons: true,
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  const { values, change, set } = form;
  // Returns a function that draws the dropdown once it is given the control's props, so both
  // status fields share it. The empty option stands for no status: a null or absent id is shown as
  // ''. Choosing it gives Number('') = 0, which `|| null` turns into null, while choosing '7'
  // stores the number 7.
  const status = (name: 'fromStatusId' | 'toStatusId', none: string) => (control: { id: string }) => (
    <Dropdown
      {...control}
      name={name}
      data={[{ value: '', label: none }, ...statuses]}
      currentValue={values[name] || ''}
      onValueChange={({ target }) => set({ [name]: Number(target.value) || null })}
    />
  );

  return (
    <RecordDialog
      title={isNew ? t('statusConstraint.createNew') : `${t('actionLegend.edit')} ${values.name}`}
      form={form}
      onClose={onClose}
      isReadOnly={isReadOnly}
    >
      <RecordField form={form} name="name" label={t('statusConstraint.name')} isRequired />
      <RecordField form={form} name="description" label={t('statusConstraint.description')} rows={3} />
      <RecordField
        form={form}
        name="fromStatusId"
        label={t('statusConstraint.fromStatus')}
        hint={t('statusConstraint.fromStatusHint')}
      >
        {status('fromStatusId', t('statusConstraint.anyStatus'))}
      </RecordField>
      <RecordField
        form={form}
        name="toStatusId"
        label={t('statusConstraint.toStatus')}
        isRequired
        hint={t('statusConstraint.toStatusHint')}
      >
        {status('toStatusId', t('statusConstraint.selectStatus'))}
      </RecordField>
      <CheckBoxField
        fieldLabel={t('statusConstraint.isActive')}
        name="isActive"
        checked={values.isActive ?? true}
        onChange={change}
      />
      <ConstraintFields
        fields={values.fields}
        fault={form.fault?.field === 'fields' ? form.fault.text : undefined}
        onChange={(fields) => set({ fields })}
      />
    </RecordDialog>
  );
}
