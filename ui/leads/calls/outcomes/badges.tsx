/*
 * Draws the small labels of a call list: the call's status, the source of the lead and its tags.
 * Statuses and sources are first turned into text keys, which choose the tone from one shared
 * table, while tags bring their own colours.
 */
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { Pill, type PillTone } from '@/core/controls/display/Pill';
import { FALLBACK_COLOR } from '@/core/sheet/cells/statusOption';
import type { LeadTag } from '@/core/types/lead';
import {
  assignmentTypeKeys,
  assignmentTypeText,
  callStatusKeys,
  callStatusText,
  LeadCallAssignmentType,
  type LeadCallRow,
  type LeadCallStatus,
} from '@/core/rules/leadCall';
import { assignmentTypeColors } from '../statusPills';
import './badges.css';

/**
 * Keyed by status keys and assignment keys alike; a key that isn't listed gets the secondary tone.
 */
const tones: Record<string, PillTone> = {
  interested: 'success',
  notInterested: 'danger',
  actionDue: 'warning',
};
const toneOf = (key: string): PillTone => tones[key] ?? 'secondary';

export function LeadCallStatusBadge({ status }: { status: LeadCallStatus }) {
  const { t } = useTranslation();
  return <Pill tone={toneOf(callStatusKeys[status])} label={t(callStatusText(status))} />;
}

interface SourceProps {
  row: Pick<LeadCallRow, 'assignmentType' | 'originalOwnerUserName'>;
  t: TFunction;
}

/** Why the lead is on the list, and whose it is when it was lent. */
export function LeadCallSourceBadge({ row, t }: SourceProps) {
  const type = row.assignmentType;
  // The loose comparison catches null and undefined but lets a type of 0 through.
  if (type == null) return null;
  const text =
    type === LeadCallAssignmentType.Temporary
      ? t('leadCalls.source.temporaryFrom', { owner: row.originalOwnerUserName || '-' })
      : t(assignmentTypeText(type));
  // Only a lent lead has a colour of its own; the others are left to their tone.
  const colour = type === LeadCallAssignmentType.Temporary ? assignmentTypeColors[type] : undefined;
  return <Pill tone={toneOf(assignmentTypeKeys[type])} colour={colour} label={text} title={text} />;
}

export function LeadCallTagChips({ tags }: { tags: readonly LeadTag[] }) {
  if (tags.length === 0) return <span className="call-none">—</span>;
  return (
    <span className="call-tags" title={tags.map(({ name }) => name).join(', ')}>
      {tags.map(({ id, name, colorCode }) => {
        // An empty colour code falls back too. The background appends two hex digits for opacity:
        // "#336699" becomes "#33669920", and hex 20 is 32 of 255, about 13 %. This needs a colour
        // of six hex digits.
        const color = colorCode || FALLBACK_COLOR;
        return (
          <span key={id} className="call-tag" style={{ color, backgroundColor: `${color}20` }}>
            <span>{name}</span>
          </span>
        );
      })}
    </span>
  );
}
