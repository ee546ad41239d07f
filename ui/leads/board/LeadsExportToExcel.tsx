import { useTranslation } from 'react-i18next';
import { FileSpreadsheet } from 'lucide-react';
import { IconButton } from '@/core/controls/buttons/IconButton';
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

const headings = ['Name', 'Mobile', 'Email', 'Status', 'Owner', 'Next Action', 'Next Action Date'];

/** By the calendar of UTC. */
export const exportName = (title: string, now = new Date()): string =>
  `${title.replace(/[^a-z\d]/gi, '_')}_Leads_${now.toISOString().slice(0, 10)}.xlsx`;

/** Saves one group of the board as a workbook. */
export function LeadsExportToExcel({ leads, title, users = [], statusList = [] }: Props) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const cellsOf = (lead: Lead) => {
    const owner = users.find(({ id }) => id === Number(lead.ownerUserId));
    return [
      lead.name,
      lead.mobile,
      lead.email,
      statusList.find(({ id }) => id === lead.statusId)?.name,
      owner?.fullName || owner?.userName,
      lead.nextAction,
      toLocalDate(lead.nextActionDate)?.toLocaleDateString(displayLocale()) ?? lead.nextActionDate,
    ];
  };
  const save = () =>
    run(async () => {
      try {
        await saveWorkbook([headings, ...leads.map(cellsOf)], 'Leads', exportName(title));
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
