/*
 * Defines the columns of the call sheet in one list: how each sorts, what its filter compares and
 * offers, and how its cell is drawn. Sorting and filtering read only the lead, filter options come
 * from `CallLists`, and cells get the lead together with `ShownCall`. Cells change nothing
 * themselves; a click or a chosen status goes back through a callback with the row it belongs to.
 * `callColumns` then picks the list with or without the owner.
 */
import type { TFunction } from 'i18next';
import type { MouseEvent } from 'react';
import { AccessInlineButton } from '@/core/access/accessElements';
import { toInstant } from '@/core/format/dates';
import { formatUtcDate } from '@/core/rules/callDays';
import {
  assignmentTypeText,
  hasStrikes,
  LeadCallAssignmentType,
  type LeadCallRow,
  type LeadCallStatus,
} from '@/core/rules/leadCall';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import type { StatusOption } from '@/core/sheet/cells/statusOption';
import { coloured } from '@/core/sheet/columns/filterOptions';
import type { SheetColumn } from '@/core/sheet/columns/sheetColumn';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { foldText } from '@/core/text/matchesText';
import { perRow } from '@/core/text/perRow';
import { askedDigits, digitsOf } from '@/core/text/phoneDigits';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadTag } from '@/core/types/lead';
import { LeadCallSourceBadge, LeadCallTagChips } from '../outcomes/badges';
import { PhoneLink } from '../PhoneLink';
import { assignmentTypeColors, callStatusOptions, type CallStatusOption } from '../statusPills';
import { translateAction } from '../translateAction';
import { nextActionToneOf } from './callStats';
import { categoryOf, leadStatusOf, ownerOf, stateLanguageOf } from './callTexts';

/** What the filters offer. */
export interface CallLists {
  tags: readonly LeadTag[];
  leadStatuses: readonly CrmStatus[];
}

/** What the cells of a lead are drawn with besides the lead. */
export interface ShownCall {
  /** Another number: the pills show the row's values again. */
  statusEpoch: number;
  isBusy: boolean;
  /**
   * Prepared once for the whole table and shared by its rows, so cells must not alter them.
   */
  quickUpdateOptions: readonly CallStatusOption[];
  leadStatusOptions: readonly StatusOption<number>[];
  t: TFunction;
  onOpen: (row: LeadCallRow) => void;
  onOpenLead: (row: LeadCallRow) => void;
  onStatusChange: (row: LeadCallRow, status: LeadCallStatus) => void;
  onLeadStatusChange: (row: LeadCallRow, statusId: number) => void;
  /** Only where leads may be lent. */
  onTemporaryAssign?: (row: LeadCallRow) => void;
}

const MANAGER_EDIT_PERMISSION = [permissions.edit];

const none = <span className="call-none">—</span>;

/**
 * Chooses the tooltip of the strikes cell: the end of the cooldown while it still runs, otherwise
 * the number of strikes. Where no moment can be read from `cooldownUntil`, 0 takes its place,
 * which lies in 1970 and so never counts as still running.
 */
function strikesTitle({ cooldownUntil, notPickedCount }: LeadCallRow, t: TFunction): string {
  const isCoolingDown = (toInstant(cooldownUntil)?.getTime() ?? 0) > Date.now();
  return isCoolingDown
    ? t('leadCalls.notPicked.cooldownUntil', { date: formatUtcDate(cooldownUntil) })
    : t('leadCalls.notPicked.strikeTitle', { count: notPickedCount });
}

/**
 * The order here is the order on the sheet. The key also names the column's filter: the setting `{
 * status: [0] }` is applied to the entry with the key `status`. `false` for `sortBy` or `filter`
 * marks a column without it.
 */
const columns: readonly SheetColumn<LeadCallRow, CallLists, ShownCall>[] = [
  {
    key: 'company',
    label: 'leadCalls.columns.companyName',
    sortBy: ({ companyName }) => companyName,
    filter: {
      textOf: perRow(({ companyName }) => foldText(companyName)),
      placeholder: 'leadCalls.filters.companyPlaceholder',
    },
    cell: (row, { onOpenLead }) => ({
      className: 'sheet-text',
      children: (
        <>
          <a
            href="#"
            className="sheet-title"
            title={row.companyName}
            onClick={(event: MouseEvent) => {
              // Without this the `#` link would change the address and jump to the top of the page
              // before the lead opens.
              event.preventDefault();
              onOpenLead(row);
            }}
          >
            {row.companyName}
          </a>
          {row.contactPerson && <span className="call-sub">{row.contactPerson}</span>}
        </>
      ),
    }),
  },
  {
    key: 'phone',
    label: 'leadCalls.columns.phoneNumber',
    // The filter below compares digits only, on both sides: '984 00' becomes 98400 and is found in
    // '+91-98400-11', which becomes 919840011. An entry without digits, such as '+', lets the row
    // pass.
    sortBy: ({ mobile }) => mobile,
    filter: {
      textOf: perRow(({ mobile }) => digitsOf(mobile)),
      fold: askedDigits,
      placeholder: 'leadCalls.filters.phonePlaceholder',
    },
    cell: ({ mobile }, { t }) => ({
      className: 'sheet-text',
      children: <PhoneLink number={mobile} title={t('leadCalls.row.call')} />,
    }),
  },
  {
    key: 'state',
    label: 'leadCalls.columns.stateLanguage',
    sortBy: stateLanguageOf,
    filter: false,
    // Dropping missing parts before joining keeps the tooltip free of a stray dot: 'Kerala ·
    // Tamil' with both, just 'Tamil' without a state. The cell itself then shows the dash in place
    // of the state, followed by '[Tamil]'.
    cell: ({ state, language }) => ({
      className: 'sheet-text',
      title: [state, language].filter(Boolean).join(' · '),
      children: (
        <span className="call-lines clamped">
          {state || none}
          {language && <span className="call-sub"> [{language}]</span>}
        </span>
      ),
    }),
  },
  {
    key: 'category',
    label: 'leadCalls.columns.category',
    sortBy: categoryOf,
    filter: { valuesOf: ({ tags }) => tags.map(({ id }) => id), options: ({ tags }) => coloured(tags) },
    cell: ({ tags }) => ({ children: <LeadCallTagChips tags={tags} /> }),
  },
  {
    key: 'status',
    label: 'leadCalls.columns.quickUpdate',
    sortBy: ({ callStatus }) => callStatus,
    filter: {
      // The filter compares lists, so a single value is wrapped in one. The category column above
      // gives one id per tag instead, and one match is enough: a lead with the tags 1 and 3 passes
      // the filter [3].
      valuesOf: ({ callStatus }) => [callStatus],
      options: (_, t) => coloured(callStatusOptions(t)),
    },
    // The key makes React replace the pill, along with any state it holds, whenever the lead, its
    // status or the epoch changes. Going from '7-3-0' to '7-5-0' follows a new status; '7-3-0' to
    // '7-3-1' puts the pill back to status 3 although the row itself stayed the same, which a key
    // without the epoch could not do.
    cell: (row, { statusEpoch, quickUpdateOptions, isBusy, onStatusChange, t }) => ({
      children: (
        <SheetStatusPill<LeadCallStatus>
          key={`${row.leadId}-${row.callStatus}-${statusEpoch}`}
          statusId={row.callStatus}
          statusOptions={quickUpdateOptions}
          isBusy={isBusy}
          fallbackLabel={t('leadCalls.status.new')}
          ariaLabel={`${t('leadCalls.columns.quickUpdate')}: ${row.companyName}`}
          onStatusChange={(status) => onStatusChange(row, status)}
        />
      ),
    }),
  },
  {
    key: 'leadStatus',
    label: 'leadCalls.columns.leadStatus',
    sortBy: leadStatusOf,
    filter: {
      // A lead without a stage gives a list holding undefined, which matches no chosen stage id,
      // so any setting of this filter hides it.
      valuesOf: ({ statusId }) => [statusId],
      options: ({ leadStatuses }) => coloured(leadStatuses),
    },
    // 0 stands for a lead without a stage, both in the key and as the pill's value. The key works
    // as in the quick update column, so both pills of a row start afresh when its epoch changes.
    cell: (row, { statusEpoch, leadStatusOptions, isBusy, onLeadStatusChange, t }) => ({
      children: (
        <SheetStatusPill
          key={`${row.leadId}-${row.statusId ?? 0}-${statusEpoch}`}
          statusId={row.statusId ?? 0}
          statusOptions={leadStatusOptions}
          isBusy={isBusy}
          fallbackLabel={t('leadCalls.leadStatus.none')}
          ariaLabel={`${t('leadCalls.columns.leadStatus')}: ${row.companyName}`}
          onStatusChange={(stage) => onLeadStatusChange(row, stage)}
        />
      ),
    }),
  },
  {
    key: 'notPicked',
    label: 'leadCalls.columns.strikes',
    sortBy: ({ notPickedCount }) => notPickedCount,
    filter: false,
    // The tooltip compares the cooldown with the clock at the moment the cell is drawn.
    cell: (row, { t }) => ({
      title: strikesTitle(row, t),
      children: (
        <span className={hasStrikes(row) ? 'call-strikes is-some' : 'call-strikes'}>
          {row.notPickedCount}
        </span>
      ),
    }),
  },
  {
    key: 'nextActionDate',
    label: 'leadCalls.columns.nextActionDate',
    // Compares moments rather than date texts, so the order does not depend on how the date is
    // written.
    sortBy: ({ nextActionDate }) => toInstant(nextActionDate)?.getTime(),
    filter: false,
    // The tone decides the class and also whether a date is shown at all. It can be 'none' for a
    // lead that has a date: one with call status 3 and a date in the past shows the dash.
    cell: (row) => {
      const tone = nextActionToneOf(row);
      return {
        className: `sheet-date is-${tone}`,
        title: row.nextAction ?? undefined,
        children: tone === 'none' ? '—' : formatUtcDate(row.nextActionDate),
      };
    },
  },
  {
    key: 'notes',
    label: 'leadCalls.columns.notes',
    sortBy: false,
    filter: false,
    // The whole cell is a button that opens the lead's call through `onOpen`, unlike the company
    // link, which uses `onOpenLead`. One of action and note is enough to show the entry; a missing
    // action becomes an empty text, so a note can stand alone. With neither, the button invites
    // the user to add one.
    cell: (row, { onOpen, t }) => ({
      className: 'call-notes',
      children: (
        <button type="button" title={row.lastNote ?? undefined} onClick={() => onOpen(row)}>
          {row.lastAction || row.lastNote ? (
            <span className="call-lines clamped">
              <b>{translateAction(row.lastAction, t)}</b>
              {row.lastNote && <span>{row.lastNote}</span>}
            </span>
          ) : (
            <span className="call-none">{t('leadCalls.notes.add')}</span>
          )}
        </button>
      ),
    }),
  },
  {
    key: 'owner',
    label: 'leadCalls.columns.owner',
    sortBy: ownerOf,
    filter: false,
    // `||` rather than `??`, so that an empty name shows the dash as well.
    cell: ({ ownerUserName }) => ({
      className: 'sheet-text',
      title: ownerUserName ?? undefined,
      children: ownerUserName || none,
    }),
  },
  {
    key: 'source',
    label: 'leadCalls.columns.source',
    sortBy: ({ assignmentType }) => assignmentType,
    filter: {
      valuesOf: ({ assignmentType }) => [assignmentType],
      // Offers every assignment type by going through the values themselves, so a new type appears
      // in the filter without a change here; it needs a text and a colour of its own.
      options: (_, t) =>
        Object.values(LeadCallAssignmentType).map((type) => ({
          value: type,
          label: t(assignmentTypeText(type)),
          color: assignmentTypeColors[type],
        })),
    },
    // The lend button depends on three things: the sheet passes `onTemporaryAssign`, the lead's
    // action is due, and `AccessInlineButton` grants access from the manager permission or the
    // role. The first two are settled here, before access is looked at.
    cell: (row, { onTemporaryAssign, t }) => ({
      className: 'sheet-text',
      children: (
        <>
          <LeadCallSourceBadge row={row} t={t} />
          {onTemporaryAssign && row.isActionDue && (
            <AccessInlineButton
              featureCode={features.LeadCallsManager}
              permission={MANAGER_EDIT_PERMISSION}
              hasLegacyPermission={isAdmin() || isSupervisor()}
              className="link-button call-lend"
              title={t('leadCalls.tempAssign.title', { company: row.companyName })}
              onClick={() => onTemporaryAssign(row)}
            >
              {t('leadCalls.tempAssign.button')}
            </AccessInlineButton>
          )}
        </>
      ),
    }),
  },
];
/**
 * Built once, so `callColumns` returns the same array on each call and can be used in a render
 * without creating new columns.
 */
const ownColumns = columns.filter(({ key }) => key !== 'owner');

/** The columns before the row's buttons. */
export const callColumns = (showOwner: boolean) => (showOwner ? columns : ownColumns);
