/*
 * Draws one of the summary's three lists as a card with a head, a table and a line of text when
 * the list is empty. Which list it is decides everything else: the name looks up an entry with
 * labels, colour, icon and the date field to show, and the same name picks the tasks from the
 * bucket. The tasks then become rows, with their date already formatted.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Check, Clock, Eye } from 'lucide-react';
import type { TextKey } from '@/catalogue/textKey';
import type { DailySummaryBucket } from '@/core/types/dailySummary';
import { fmtDateTime } from '../../shared/formats';
import { toneClass, type Tone } from '../../shared/tokens';
import { ColumnHeaders } from './ColumnHeaders';
import { SectionHeader } from './SectionHeader';
import { WorkSummaryRow } from './WorkSummaryRow';

interface Section {
  label: TextKey;
  info: TextKey;
  dateLabel: TextKey;
  /**
   * Stands below the table when the list has no tasks; the column heads stay.
   */
  empty: TextKey;
  /**
   * The task's field for the sixth column. It belongs together with dateLabel, which names that
   * column.
   */
  date: 'completedDate' | 'statusChangeDate';
  tone: Tone;
  Icon: typeof Check;
  /**
   * Goes into the section's data-tour attribute.
   */
  anchor: string;
}

/**
 * Keyed by the bucket's own lists, so a list added to that type won't compile until it has an
 * entry here.
 */
const sections: Record<keyof DailySummaryBucket, Section> = {
  completedTasks: {
    label: 'workSummary.completed',
    info: 'workSummary.completedInfo',
    dateLabel: 'workSummary.completedon',
    empty: 'workSummary.completedTitle',
    date: 'completedDate',
    tone: 'green',
    Icon: Check,
    anchor: 'work-summary-completed',
  },
  startedTasks: {
    label: 'workSummary.startedinProgress',
    info: 'workSummary.inProgressInfo',
    dateLabel: 'workSummary.startedon',
    empty: 'workSummary.startedTitle',
    date: 'statusChangeDate',
    tone: 'blue',
    Icon: Clock,
    anchor: 'work-summary-in-progress',
  },
  pendingReviewTasks: {
    label: 'workSummary.pendingReview',
    info: 'workSummary.pendingReviewInfo',
    dateLabel: 'workSummary.SubmittedOn',
    empty: 'workSummary.pendingTitle',
    date: 'statusChangeDate',
    tone: 'purple',
    Icon: Eye,
    anchor: 'work-summary-review',
  },
};

interface Props {
  list: keyof DailySummaryBucket;
  /**
   * Must stay the same object between draws for memo to help. It does as long as the parent takes
   * it from the same summary in the same scope.
   */
  bucket: DailySummaryBucket;
  /**
   * Must be a stable function for the same reason: a new arrow function at each draw of the parent
   * would draw all rows again. The tab passes a state setter, which React keeps the same.
   */
  onTaskClick: (taskId: number) => void;
}

/** A week has thousands of rows: they are drawn again only when the lists are others. */
export const SummarySection = memo(function SummarySection({ list, bucket, onTaskClick }: Props) {
  const { t } = useTranslation();
  const { label, info, dateLabel, empty, date, tone, Icon, anchor } = sections[list];
  const tasks = bucket[list];
  return (
    <section className={`card summary-section ${toneClass(tone)}`} data-tour={anchor}>
      <SectionHeader
        icon={<Icon size={14} aria-hidden />}
        label={t(label)}
        count={tasks.length}
        tone={tone}
        infoText={t(info)}
      />
      <div className="summary-scroll">
        <table>
          <thead>
            <ColumnHeaders dateLabel={t(dateLabel)} />
          </thead>
          <tbody>
            {tasks.map((task) => (
              <WorkSummaryRow
                key={task.id}
                task={task}
                dateValue={fmtDateTime(task[date])}
                onTaskClick={onTaskClick}
              />
            ))}
          </tbody>
        </table>
      </div>
      {tasks.length === 0 && <p className="summary-empty">{t(empty)}</p>}
    </section>
  );
});
