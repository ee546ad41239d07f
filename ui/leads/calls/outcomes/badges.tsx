import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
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
} from '../leadCall';
import './badges.css';

export function LeadCallStatusBadge({ status }: { status: LeadCallStatus }) {
  const { t } = useTranslation();
  return <span className={`call-badge is-${callStatusKeys[status]}`}>{t(callStatusText(status))}</span>;
}

interface SourceProps {
  row: Pick<LeadCallRow, 'assignmentType' | 'originalOwnerUserName'>;
  t: TFunction;
}

/** Why the lead is on the list, and whose it is when it was lent. */
export function LeadCallSourceBadge({ row, t }: SourceProps) {
  const type = row.assignmentType;
  if (type == null) return null;
  const text =
    type === LeadCallAssignmentType.Temporary
      ? t('leadCalls.source.temporaryFrom', { owner: row.originalOwnerUserName || '-' })
      : t(assignmentTypeText(type));
  return (
    <span className={`call-badge is-${assignmentTypeKeys[type]}`} title={text}>
      {text}
    </span>
  );
}

export function LeadCallTagChips({ tags }: { tags: readonly LeadTag[] }) {
  if (tags.length === 0) return <span className="call-none">—</span>;
  return (
    <span className="call-tags" title={tags.map(({ name }) => name).join(', ')}>
      {tags.map(({ id, name, colorCode }) => {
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
