/*
 * Draws one lead as a table row for the list view, with the same board context as the cards. It
 * offers no tick box and no change of status: the id, the name and the button at the end all open
 * the lead.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { localDateFormat } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { TagChip } from '@/core/tags/TagChip';
import type { Lead } from '@/core/types/lead';
import { useBoardOfLeads } from './cardActions';
import { getActionStatusColorCode } from './getActionStatusColorCode';
import { LeadLink } from './LeadLink';

/**
 * Stands in for empty tags, mobile, next action and date, so that a gap reads as empty.
 */
const NOTHING = '--';

export const LeadListItem = memo(function LeadListItem({ lead }: { lead: Lead }) {
  const { t } = useTranslation();
  const { statusList, users, openLead } = useBoardOfLeads();
  const { id, name, tags, mobile, nextAction, nextActionDate } = lead;
  // The list holds only statuses shown on the board; a lead with another one finds nothing here
  // and its status cell stays blank.
  const status = statusList.find((one) => one.id === lead.statusId);
  const owner = users.find((user) => user.id === lead.ownerUserId);
  // Empty values are caught in several forms: an empty tag list has length 0 and a mobile of mere
  // spaces trims to nothing, so both show the dashes.
  return (
    <tr>
      <td>
        <LeadLink leadId={id}>{id}</LeadLink>
      </td>
      <td className="board-list-item-title">
        <LeadLink leadId={id}>{name}</LeadLink>
      </td>
      <td>{status && <StatusColourPill label={status.name} color={status.colorCode || '#6c757d'} />}</td>
      <td>
        <div className="board-list-tags">
          {tags?.length ? tags.map((tag) => <TagChip key={tag.id} tag={tag} size="xs" />) : NOTHING}
        </div>
      </td>
      <td>{isolated(owner?.fullName || owner?.userName || t('taskSheet.unassigned'))}</td>
      <td>{mobile?.trim() ? mobile : NOTHING}</td>
      <td>{nextAction || NOTHING}</td>
      <td style={{ color: getActionStatusColorCode(nextActionDate) }}>
        {localDateFormat(nextActionDate) || NOTHING}
      </td>
      <td>
        <EditIconButton
          title={t('buttons.viewLead')}
          ariaLabel={t('spoken.openLead', { id })}
          onClick={() => openLead(id)}
        />
      </td>
    </tr>
  );
});
