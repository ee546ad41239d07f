/*
 * Draws the translated heads of a section's table; the sixth label comes from the caller, because
 * the date in that column means something else in each section.
 */
import { useTranslation } from 'react-i18next';

/** Over the same seven columns as the rows of a section. */
export function ColumnHeaders({ dateLabel }: { dateLabel: string }) {
  const { t } = useTranslation();
  const labels = [
    t('workSummary.task'),
    t('workSummary.client'),
    t('workSummary.project'),
    t('workSummary.Assignees'),
    t('workSummary.timeSpent'),
    dateLabel,
    t('workSummary.targetDate'),
  ];
  return (
    <tr className="summary-row">
      {labels.map((label) => (
        <th key={label} scope="col" title={label}>
          {label}
        </th>
      ))}
    </tr>
  );
}
