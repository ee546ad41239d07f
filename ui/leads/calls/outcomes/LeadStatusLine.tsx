import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { formatUtcDate } from '@/core/rules/callDays';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { LeadCallStatusBadge } from './badges';
import './LeadStatusLine.css';

interface Props {
  row: LeadCallRow;
  /** What the number of calls in vain is called. */
  strikesLabel: string;
  children?: ReactNode;
}

/** How a lead stands, over what was done with it. */
export function LeadStatusLine({ row, strikesLabel, children }: Props) {
  const { t } = useTranslation();
  const day = formatUtcDate(row.nextActionDate);
  return (
    <p className="lead-status-line">
      <LeadCallStatusBadge status={row.callStatus} />
      {day && (
        <span>
          {t('leadCalls.columns.nextActionDate')}: {day}
        </span>
      )}
      <span>
        {strikesLabel}: {row.notPickedCount}
      </span>
      {children}
    </p>
  );
}
