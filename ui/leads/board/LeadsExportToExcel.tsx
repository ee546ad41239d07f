/*
 * Turns the leads of one group into an .xlsx file at the press of a button. The column map gives
 * each heading a function that reads its cell from a lead; `fileRows` applies it and
 * `saveWorkbook` writes the result. An empty group starts no export.
 */
import { useTranslation } from 'react-i18next';
import { FileSpreadsheet } from 'lucide-react';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { fileRows, type FileColumns } from '@/core/files/fileRows';
import { saveWorkbook } from '@/core/files/saveWorkbook';
import { displayLocale } from '@/core/format/displayLocale';
import { toLocalDate } from '@/core/format/dates';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead } from '@/core/types/lead';

interface Props {
  leads: readonly Lead[];
  /** The group's title names the file. */
  title: string;
  users?: readonly CompanyUser[];
  statusList?: readonly CrmStatus[];
}

/** By the calendar of UTC. */
export const exportName = (title: string, now = new Date()): string =>
  `${title.replace(/[^a-z\d]/gi, '_')}_Leads_${now.toISOString().slice(0, 10)}.xlsx`;

/** Saves one group of the board as a workbook. */
export function LeadsExportToExcel({ leads, title, users = [], statusList = [] }: Props) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  // The keys are the headings and aren't translated, so the file has the same ones in every
  // language.
  const columns: FileColumns<Lead> = {
    Name: ({ name }) => name,
    Mobile: ({ mobile }) => mobile,
    Email: ({ email }) => email,
    // A status missing from the list leaves the cell undefined.
    Status: ({ statusId }) => statusList.find(({ id }) => id === statusId)?.name,
    // The id is made a number before the strict comparison, so '12' finds user 12. An undefined id
    // becomes NaN, which equals nothing.
    Owner: ({ ownerUserId }) => {
      const owner = users.find(({ id }) => id === Number(ownerUserId));
      return owner?.fullName || owner?.userName;
    },
    'Next Action': ({ nextAction }) => nextAction,
    'Next Action Date': ({ nextActionDate }) =>
      toLocalDate(nextActionDate)?.toLocaleDateString(displayLocale()) ?? nextActionDate,
  };
  const save = () =>
    run(async () => {
      // A failure is logged and goes no further, so the promise from `run` doesn't reject because
      // of it.
      try {
        await saveWorkbook(fileRows([columns], leads), 'Leads', exportName(title));
      } catch (error) {
        logFailure('Export to Excel failed:', error);
      }
    });
  return (
    <IconButton
      title={t('buttons.exportToExcel')}
      disabled={busy}
      onClick={() => void (leads.length && save())}
    >
      <FileSpreadsheet size={17} strokeWidth={1.75} aria-hidden />
    </IconButton>
  );
}
