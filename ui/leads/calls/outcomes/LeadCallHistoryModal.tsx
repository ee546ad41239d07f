/*
 * Shows a lead's history in a side dialog: how the lead stands comes from the row given, while the
 * activities are read by the history itself from the lead's id. No refresh token is passed, so
 * this dialog doesn't ask for another read.
 */
import { useTranslation } from 'react-i18next';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { LeadCallActivityHistory } from './LeadCallActivityHistory';
import { LeadStatusLine } from './LeadStatusLine';
import './LeadSection.css';

export function LeadCallHistoryModal({ row, onClose }: { row: LeadCallRow; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <SideModal title={t('leadCalls.notes.historyTitle', { company: row.companyName })} onClose={onClose}>
      <div className="lead-sections">
        <LeadStatusLine row={row} strikesLabel={t('leadCalls.columns.strikes')} />
        <section>
          <h3>{t('leadCalls.notes.title')}</h3>
          <LeadCallActivityHistory leadId={row.leadId} />
        </section>
      </div>
    </SideModal>
  );
}
