/*
 * Dialog for adding public holidays one after another. It works on a single form object that the
 * hook fills, saves and judges, and it reports the year of each saved holiday to the parent, which
 * needs it to decide what list to show.
 */
import { useTranslation } from 'react-i18next';
import { savePublicHoliday } from '@/core/api/leaveService';
import { replySucceeded } from '@/core/api/replyBodies';
import { DateField } from '@/core/records/DateField';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm, type RecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { PublicHoliday } from '@/core/types/leave';
import type { Unsaved } from '@/core/types/unsaved';

const begunHolidays = draftsOf<Unsaved<PublicHoliday>>('holidays', { keepsStart: true });

interface Props {
  onClose: () => void;
  onSaved: (year: number) => void;
}

/** Stays open after a save, for the next holiday. */
export function PublicHolidayForm({ onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const form: RecordForm<Unsaved<PublicHoliday>> = useRecordForm<Unsaved<PublicHoliday>>({
    drafts: begunHolidays,
    // The date starts as empty text until one is picked. `isRestricted` has no field in this
    // dialog, so it keeps the false given here.
    start: () => ({ companyId: getUserCompanyId(), holidayDate: '', reason: '', isRestricted: false }),
    add: savePublicHoliday,
    isSaved: replySucceeded,
    savedText: t('publicHolidays.createSuccessToast'),
    failedText: t('publicHolidays.createErrorToast'),
    toastsReasons: true,
    // The first four characters of the date are its year: '2026-01-01' gives '2026' and then the
    // number 2026, which the parent compares with its own numeric year. `form` can be named inside
    // its own initialiser because this runs only later, after a save.
    onSaved: () => onSaved(Number(form.values.holidayDate.slice(0, 4))),
  });
  return (
    <RecordDialog
      title={t('publicHolidays.addPublicHoliday')}
      form={form}
      onClose={onClose}
      isSmall
      staysOpen
      saveLabel={t('publicHolidays.savePublicHoliday')}
    >
      <DateField form={form} name="holidayDate" label={t('publicHolidays.holidayDate')} />
      <RecordField form={form} name="reason" label={t('publicHolidays.holidayReason')} />
    </RecordDialog>
  );
}
