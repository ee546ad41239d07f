import { desktop } from '@/core/desktop/desktopBridge';
import { WHATSAPP_SHARE_URL } from '@/core/settings';
import type { DailySummaryTask } from '@/core/types/dailySummary';
import { fmtDateTime } from '../../shared/formats';
import { present, scopeText, type ShownSummary } from './summaryParts';

function line({ title, clientName, assigneeNames }: DailySummaryTask): string {
  const about = present([clientName, present(assigneeNames).join(', ')]).join(' · ');
  return about ? `- ${title} _(${about})_` : `- ${title}`;
}

const section = (mark: string, name: string, tasks: readonly DailySummaryTask[]) => [
  `${mark} *${name} (${tasks.length}):*`,
  ...(tasks.length ? tasks.map(line) : ['_No tasks_']),
  '',
];

export function whatsAppSummary({ bucket, fromDate, toDate, scope }: ShownSummary): string {
  const period = [...new Set([fromDate, toDate])].map(fmtDateTime).join(' – ');
  return [
    `*Work Summary — ${period} (${scopeText(scope)})*`,
    '',
    ...section('✅', 'Completed', bucket.completedTasks),
    ...section('🚀', 'Started / In Progress', bucket.startedTasks),
    ...section('\u{1F441}', 'Pending Review', bucket.pendingReviewTasks),
  ].join('\n');
}

/** Longer addresses are cut or refused on their way: by Windows, when it opens the browser, and by web servers. */
const longestAddress = () => (desktop() && navigator.userAgent.includes('Windows') ? 2000 : 8000);

/** The address that opens WhatsApp with the text typed in; nothing when it would not arrive whole. */
export function whatsAppAddress(text: string): string | undefined {
  const address = `${WHATSAPP_SHARE_URL}?text=${encodeURIComponent(text)}`;
  return address.length <= longestAddress() ? address : undefined;
}
