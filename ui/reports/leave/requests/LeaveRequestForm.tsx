/*
 * Draws the fields of a leave request on a form object that its parent owns. No values are kept
 * here: inputs read form.values and write back through form.set or form.change, and the duration
 * at the bottom is counted again on each render. Administrators also get a field to choose whose
 * leave it is; for others the userId stays as the form began. The start and end fields are linked
 * in one direction, as a new start may move the end.
 */
import type { ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import { isAdmin } from '@/core/session/loginStore';
import type { LeaveType } from '@/core/types/leave';
import type { LeaveDraft } from './leaveDraft';
import { getNumberOfDays } from '@/core/rules/leaveDates';
import './LeaveRequestForm.css';

interface Props {
  form: RecordForm<LeaveDraft>;
  leaveTypes: readonly LeaveType[];
}

/** Who is on leave, of what kind, from when to when. */
export function LeaveRequestForm({ form, leaveTypes }: Props) {
  const { t } = useTranslation();
  const { values } = form;
  // The hook is called for everybody, because hooks may not be conditional, but the list of users
  // is asked for only where the field that needs it is drawn.
  const { list: users } = useLookup(isAdmin() ? lookups.users : undefined);

  // With the end on 2024-05-08, a start of 2024-05-10 moves the end to the 10th, while an end on
  // the 12th would stay. The comparison is one of text, which follows date order for "YYYY-MM-DD".
  // Clearing the start leaves the end alone. Both dates go into one form.set call, so the form is
  // not left between the two changes with its end before its start.
  const startOn = ({ target: { value: fromDate } }: ChangeEvent<HTMLInputElement>) =>
    form.set({
      fromDate,
      // The end follows only where it would be missing or lie before the start.
      ...(fromDate && (!values.toDate || fromDate > values.toDate) && { toDate: fromDate }),
    });
  // Both boxes share form.change, so the name has to be that of the draft's field for the tick to
  // land there. The flags are optional in a draft; the double negation turns a missing one into
  // false and keeps the box controlled from the start.
  const halfDay = (name: 'isStartSecondHalf' | 'isEndFirstHalf') => (
    <CheckBox name={name} label={t('common.halfDay')} checked={!!values[name]} onChange={form.change} />
  );
  // A changed end goes straight to form.change and does not pull the start along. An end before
  // the start is therefore possible here and is left to the check made on saving.
  return (
    <>
      {isAdmin() && (
        <RecordField form={form} name="userId" label={t('leaveCalender.user')}>
          {({ id }) => (
            <DropdownV2
              id={id}
              data={users.map((user) => ({ value: Number(user.id), label: user.userName }))}
              currentValue={values.userId}
              onValueChange={({ value }) => form.set({ userId: Number(value) })}
            />
          )}
        </RecordField>
      )}
      <RecordField form={form} name="leaveTypeId" label={t('leaveCalender.leaveType')}>
        {(control) => (
          <DropdownV2
            id={control.id}
            data={leaveTypes.map(({ id, type }) => ({ value: id, label: type }))}
            currentValue={values.leaveTypeId}
            onValueChange={({ value }) => form.set({ leaveTypeId: Number(value) })}
          />
        )}
      </RecordField>
      <RecordField form={form} name="fromDate" label={t('columnDefs.startDate')}>
        {(control) => (
          <span className="leave-form-day">
            <DateInputV2 {...control} value={values.fromDate} widthClass="100" onChange={startOn} />
            {halfDay('isStartSecondHalf')}
          </span>
        )}
      </RecordField>
      <RecordField form={form} name="toDate" label={t('columnDefs.endDate')}>
        {(control) => (
          <span className="leave-form-day">
            <DateInputV2 {...control} value={values.toDate} widthClass="100" onChange={form.change} />
            {halfDay('isEndFirstHalf')}
          </span>
        )}
      </RecordField>
      <RecordField
        form={form}
        name="reason"
        label={t('columnDefs.reason')}
        rows={4}
        placeholder={t('leaveCalender.placeholder')}
      />
      <p className="leave-form-duration" role="status">
        {t('leaveCalender.leaveDuration')}: <strong>{getNumberOfDays(values)}</strong>&nbsp;{' '}
        {t('common.days')}
      </p>
    </>
  );
}
