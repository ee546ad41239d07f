/*
 * Shows the dialog in which one CRM status is created or changed. A new one goes through `add` and
 * takes the place given by `nextOrder`. An existing one goes through `change`, which has the other
 * statuses renumbered first if its order was altered, and only then sends the edit itself. After a
 * save the parent is told and the dialog closes.
 */
import { useTranslation } from 'react-i18next';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { ColourField } from '@/core/records/ColourField';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { ListedCrmStatus } from './crmStatusOrder';
import { editCrmStatus, getAllCrmStatus, saveCrmStatus } from './crmStatusService';

const begunStatuses = draftsOf<ListedCrmStatus>('crmStatuses');

interface Props {
  isReadOnly: boolean;
  /** With id 0 a new one. */
  status: ListedCrmStatus;
  /** The place of a new one, whatever was typed. */
  nextOrder: number;
  onClose: () => void;
  /** Gives the others the numbers with which they are shown: next to a moved one they would jump. */
  onMove: (id: number) => Promise<boolean>;
  onSaved: () => void;
}

export function CrmStatusForm({ status, nextOrder, isReadOnly, onClose, onMove, onSaved }: Props) {
  const { t } = useTranslation();
  const isNew = status.id === 0;
  const form = useRecordForm({
    drafts: begunStatuses,
    start: { ...status, colorCode: status.colorCode ?? '#000000' },
    check: ({ name }) => (name ? undefined : { field: 'name', text: t('crmStatus.pleaseEnterErrorToast') }),
    // `order` stands after the spread, so it replaces the number held by the form.
    add: (values, requestId) => saveCrmStatus({ ...values, order: nextOrder }, requestId),
    // Compares the order about to be saved with the one the dialog was opened with. If they
    // differ, the others must be renumbered first, and unless all of that succeeds the edit is not
    // sent. With an opening order of 3, typing 3.7 still counts as 3 and sets off no renumbering.
    change: async (id, lay) => {
      // Makes a whole number of whatever the field holds: '3.7' gives 3, while '' and 'abc' give
      // 0.
      const orderOf = ({ order }: Pick<CrmStatus, 'order'>) => Math.trunc(Number(order)) || 0;
      if (orderOf(lay()!) !== status.order && !(await onMove(id))) return notSavedUnread();
      // Applies the same rounding to the record that is sent, so that the stored number is the one
      // that was compared above.
      const edit = (record: CrmStatus) => editCrmStatus({ ...record, order: orderOf(record) });
      return changeListed(getAllCrmStatus, edit)(id, lay);
    },
    savedText: t(isNew ? 'crmStatus.createSuccessToast' : 'crmStatus.updateSuccessToast'),
    failedText: `Failed to ${isNew ? 'create' : 'update'} CRM status.`,
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  return (
    <RecordDialog
      title={isNew ? t('crmStatus.createNewCrmStatus') : `Edit ${status.name}`}
      form={form}
      onClose={onClose}
      isReadOnly={isReadOnly}
      isSmall
      saveLabel={t('crmStatus.saveCrmStatus')}
      closeLabel={t('crmStatus.cancel')}
    >
      <RecordField form={form} name="name" label={t('crmStatus.crmStatusName')} isRequired />
      <ColourField form={form} label={t('crmStatus.colorCode')} />
      <RecordField form={form} name="order" type="number" label={t('crmStatus.order')} />
      <CheckBoxField
        fieldLabel={t('crmStatus.showInBoard')}
        name="showInBoard"
        checked={form.values.showInBoard ?? true}
        onChange={form.change}
      />
    </RecordDialog>
  );
}
