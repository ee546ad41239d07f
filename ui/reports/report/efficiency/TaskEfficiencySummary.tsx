import { useMemo } from 'react';
import type { EfficiencyTaskRow } from '@/core/types/report';
import type { ReportColumn } from '../panels/ReportColumn';
import { ReportTable } from '../panels/ReportTable';
import { mergeByTask } from './efficiencyFigures';

interface Props {
  columns: readonly ReportColumn<EfficiencyTaskRow>[];
  entries: readonly EfficiencyTaskRow[];
}

/** The tasks of one person with their dates and the time they took. */
export function TaskEfficiencySummary({ columns, entries }: Props) {
  const merged = useMemo(() => mergeByTask(entries), [entries]);
  return <ReportTable className="efficiency-table" columns={columns} rows={merged} keyOf={({ id }) => id} />;
}
