import { CirclePlus, History } from 'lucide-react';
import type { TFunction } from 'i18next';
import { memo, type MouseEvent, type ReactElement, type ReactNode } from 'react';
import { AccessInlineButton } from '@/core/access/accessElements';
import { withAccess } from '@/core/access/withAccess';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import { toInstant } from '@/core/format/dates';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import type { StatusOption } from '@/core/sheet/cells/statusOption';
import { cellsInOrder } from '@/core/sheet/table/cellsInOrder';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { formatUtcDate } from '@/core/rules/callDays';
import { hasStrikes, type LeadCallRow, type LeadCallStatus } from '@/core/rules/leadCall';
import { LeadCallSourceBadge, LeadCallTagChips } from '../outcomes/badges';
import { PhoneLink } from '../PhoneLink';
import type { CallStatusOption } from '../statusPills';
import { translateAction } from '../translateAction';
import { callSheetColumns, type CallColumn } from './callColumns';
import { nextActionToneOf } from './callStats';

/** What can be done from a row; all of them stable. */
export interface RowCallbacks {
  onOpen: (row: LeadCallRow) => void;
  onOpenLead: (row: LeadCallRow) => void;
  onOpenHistory: (row: LeadCallRow) => void;
  onAddActivity: (row: LeadCallRow) => void;
  onStatusChange: (row: LeadCallRow, status: LeadCallStatus) => void;
  onLeadStatusChange: (row: LeadCallRow, statusId: number) => void;
  /** Only where leads may be lent. */
  onTemporaryAssign?: (row: LeadCallRow) => void;
}

interface Props extends RowCallbacks {
  row: LeadCallRow;
  /** Another number: the pills show the row's values again. */
  statusEpoch: number;
  isHighlighted: boolean;
  isBusy: boolean;
  quickUpdateOptions: readonly CallStatusOption[];
  leadStatusOptions: readonly StatusOption<number>[];
  showOwner: boolean;
  t: TFunction;
}

export const AccessRowEditButton = withAccess(EditIconPlainButton, {
  feature: features.LeadCalls,
  permissions: [permissions.edit],
});
const MANAGER_EDIT_PERMISSION = [permissions.edit];

const none = <span className="call-none">—</span>;

/** One lead of a call list. */
export const CallSheetRow = memo(function CallSheetRow({
  row,
  statusEpoch,
  isHighlighted,
  isBusy,
  quickUpdateOptions,
  leadStatusOptions,
  showOwner,
  t,
  ...on
}: Props) {
  const { leadId, companyName, contactPerson, state, language, callStatus, statusId } = row;
  const openLead = (event: MouseEvent) => {
    event.preventDefault();
    on.onOpenLead(row);
  };
  const tone = nextActionToneOf(row);
  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${row.isActionDue ? 'is-action-due' : ''}`;
  const cells: Record<CallColumn, ReactElement> = {
    company: (
      <td className="sheet-text">
        <a href="#" className="sheet-title" title={companyName} onClick={openLead}>
          {companyName}
        </a>
        {contactPerson && <span className="call-sub">{contactPerson}</span>}
      </td>
    ),
    phone: (
      <td className="sheet-text">
        <PhoneLink number={row.mobile} title={t('leadCalls.row.call')} />
      </td>
    ),
    state: (
      <td className="sheet-text" title={[state, language].filter(Boolean).join(' · ')}>
        <span className="call-lines">
          {state || none}
          {language && <span className="call-sub"> [{language}]</span>}
        </span>
      </td>
    ),
    category: (
      <td>
        <LeadCallTagChips tags={row.tags} />
      </td>
    ),
    status: (
      <td>
        <SheetStatusPill<LeadCallStatus>
          key={`${leadId}-${callStatus}-${statusEpoch}`}
          statusId={callStatus}
          statusOptions={quickUpdateOptions}
          isBusy={isBusy}
          fallbackLabel={t('leadCalls.status.new')}
          ariaLabel={`${t('leadCalls.columns.quickUpdate')}: ${companyName}`}
          onStatusChange={(status) => on.onStatusChange(row, status)}
        />
      </td>
    ),
    leadStatus: (
      <td>
        <SheetStatusPill
          key={`${leadId}-${statusId ?? 0}-${statusEpoch}`}
          statusId={statusId ?? 0}
          statusOptions={leadStatusOptions}
          isBusy={isBusy}
          fallbackLabel={t('leadCalls.leadStatus.none')}
          ariaLabel={`${t('leadCalls.columns.leadStatus')}: ${companyName}`}
          onStatusChange={(stage) => on.onLeadStatusChange(row, stage)}
        />
      </td>
    ),
    notPicked: (
      <td title={strikesTitle(row, t)}>
        <span className={hasStrikes(row) ? 'call-strikes is-some' : 'call-strikes'}>
          {row.notPickedCount}
        </span>
      </td>
    ),
    nextActionDate: (
      <td className={`sheet-date is-${tone}`} title={row.nextAction ?? undefined}>
        {tone === 'none' ? '—' : formatUtcDate(row.nextActionDate)}
      </td>
    ),
    notes: (
      <td className="call-notes">
        <button type="button" title={row.lastNote ?? undefined} onClick={() => on.onOpen(row)}>
          {row.lastAction || row.lastNote ? (
            <span className="call-lines">
              <b>{translateAction(row.lastAction, t)}</b>
              {row.lastNote && <span>{row.lastNote}</span>}
            </span>
          ) : (
            <span className="call-none">{t('leadCalls.notes.add')}</span>
          )}
        </button>
      </td>
    ),
    owner: (
      <td className="sheet-text" title={row.ownerUserName ?? undefined}>
        {row.ownerUserName || none}
      </td>
    ),
    source: (
      <td className="sheet-text">
        <LeadCallSourceBadge row={row} t={t} />
        {on.onTemporaryAssign && row.isActionDue && (
          <AccessInlineButton
            featureCode={features.LeadCallsManager}
            permission={MANAGER_EDIT_PERMISSION}
            hasLegacyPermission={isAdmin() || isSupervisor()}
            className="link-button call-lend"
            title={t('leadCalls.tempAssign.title', { company: companyName })}
            onClick={() => on.onTemporaryAssign?.(row)}
          >
            {t('leadCalls.tempAssign.button')}
          </AccessInlineButton>
        )}
      </td>
    ),
  };
  return (
    <tr className={`sheet-row ${marks}`} data-lead={leadId}>
      {cellsInOrder(callSheetColumns(showOwner), cells)}
      <td>
        <span className="sheet-actions" role="group" aria-label={companyName}>
          <AccessRowEditButton
            title={t('leadCalls.row.edit')}
            width={15}
            height={15}
            onClick={() => on.onOpenLead(row)}
          />
          <RowButton title={t('leadCalls.notes.viewHistory')} onClick={() => on.onOpenHistory(row)}>
            <History size={15} strokeWidth={1.6} aria-hidden />
          </RowButton>
          <RowButton title={t('leadCalls.row.addActivity')} onClick={() => on.onAddActivity(row)}>
            <CirclePlus size={15} strokeWidth={1.6} aria-hidden />
          </RowButton>
        </span>
      </td>
    </tr>
  );
});

const RowButton = ({ title, ...button }: { title: string; onClick: () => void; children: ReactNode }) => (
  <button type="button" className="sheet-action" title={title} aria-label={title} {...button} />
);

function strikesTitle({ cooldownUntil, notPickedCount }: LeadCallRow, t: TFunction): string {
  const isCoolingDown = (toInstant(cooldownUntil)?.getTime() ?? 0) > Date.now();
  return isCoolingDown
    ? t('leadCalls.notPicked.cooldownUntil', { date: formatUtcDate(cooldownUntil) })
    : t('leadCalls.notPicked.strikeTitle', { count: notPickedCount });
}
