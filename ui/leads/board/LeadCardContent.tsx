/*
 * Draws the inside of a lead card: title, buttons, tags, contact, status, next action and owner.
 * It keeps no state; what it needs beyond the lead, and every change it asks for except the call,
 * goes through the board's context. The card in its column and the copy drawn while a card is
 * carried both use it.
 */
import { useId, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { CallIcon, CommentIcon } from '@/core/controls/icons/icons';
import { Pill } from '@/core/controls/display/Pill';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { localDateFormat } from '@/core/format/dates';
import { TagChip } from '@/core/tags/TagChip';
import type { Lead } from '@/core/types/lead';
import { asOptions } from '@/core/controls/selects/asOptions';
import { callLead } from '../callLead';
import { useBoardOfLeads } from './cardActions';
import { getActionStatusColorCode } from './getActionStatusColorCode';
import { LeadLink } from './LeadLink';
import { translateActionDay } from './translateActionDay';
import './LeadCard.css';

interface Props {
  lead: Lead;
  isSelected: boolean;
}

export function LeadCardContent({ lead, isSelected }: Props) {
  const { t } = useTranslation();
  // The two rights are separate: mayMove only unlocks the status list, while mayAddActivity
  // decides whether the tick box and the activity button exist at all. Calling the lead depends on
  // neither.
  const { statusList, users, mayMove, mayAddActivity, leadUpdate, addActivity, onToggleSelect } =
    useBoardOfLeads();
  // A lead may come without tags; the empty default lets the length check below hide the row.
  const {
    id,
    name,
    contactPerson,
    mobile,
    tags = [],
    statusId,
    nextAction,
    nextActionDate,
    actionDay,
  } = lead;
  // The search runs through all users, and a board can hold thousands of cards, so its result is
  // kept until the users or the owner change.
  const owner = useMemo(() => users.find((user) => user.id === lead.ownerUserId), [users, lead.ownerUserId]);
  // Uses || rather than ??, so an empty full name also falls through to the user name. An owner
  // missing from the list, or users not read yet, show as unassigned.
  const ownerName = owner?.fullName || owner?.userName || t('taskSheet.unassigned');
  // Worked out once from the date, so that the date pill and the day pill beside it share a
  // colour.
  const colour = getActionStatusColorCode(nextActionDate);
  // Must not be built from the lead's id: while a card is carried, the same lead can be on the
  // page twice, and two elements would then share one id.
  const selectId = useId();
  // The status list reports its value as text, hence the Number() before leadUpdate. It passes no
  // column, unlike a drop, which also names the column the card landed in.
  return (
    <>
      <header className="board-card-header">
        {mayAddActivity && (
          <input
            type="checkbox"
            className="lead-card-tick"
            title={t('buttons.selectLead')}
            aria-label={t('spoken.selectLead', { id })}
            checked={isSelected}
            onChange={() => onToggleSelect(id)}
          />
        )}
        <LeadLink leadId={id} className="board-card-title clamped" title={name}>
          {`${id} | ${isolated(name)}`}
        </LeadLink>
        <button
          type="button"
          className="icon-button lead-card-button"
          title={t('buttons.callLead')}
          aria-label={t('spoken.callLead', { id })}
          onClick={() => callLead(mobile)}
        >
          <CallIcon />
        </button>
        {mayAddActivity && (
          <button
            type="button"
            className="icon-button lead-card-button"
            title={t('buttons.addActivity')}
            aria-label={t('spoken.addActivityToLead', { id })}
            onClick={() => addActivity(lead)}
          >
            <CommentIcon />
          </button>
        )}
      </header>
      {tags.length > 0 && (
        <div className="board-card-tags">
          {tags.map((tag) => (
            <TagChip key={tag.id} tag={tag} size="xs" />
          ))}
        </div>
      )}
      <div className="board-card-body">
        <span className="board-card-client" title={contactPerson ?? undefined}>
          {contactPerson}
        </span>
        <BasicDropdownV2
          id={selectId}
          name="status"
          ariaLabel={t('spoken.statusOfLead', { id })}
          data={asOptions(statusList)}
          currentValue={statusId}
          disabled={!mayMove}
          onValueChange={({ target }) => leadUpdate(Number(target.value), lead)}
        />
      </div>
      <footer className="board-card-footer">
        <span className="lead-card-badges" title={nextAction ?? undefined}>
          <Pill colour={colour} label={localDateFormat(nextActionDate) || '--'} />
          {actionDay && <Pill colour={colour} label={translateActionDay(actionDay, t)} />}
        </span>
        <span className="board-card-assignee" title={`${t('leadForm.owner')}: ${ownerName}`}>
          <span className="visually-hidden">{ownerName}</span>
          <UserHeadShot name={ownerName} className="head-shot-20" />
        </span>
      </footer>
    </>
  );
}
