/*
 * Counts tasks by status through buildBar and hands the result to a doughnut chart, one slice for
 * each status that still has a name.
 */
import { useMemo } from 'react';
import { DoughnutChart } from '@/core/charts/DoughnutChart';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import { buildBar } from '../shared/buildBar';

interface Props {
  tasks: readonly TaskListEntry[];
  /** What the chart shows. */
  title: string;
  statusOptions: readonly TaskStatus[];
}

/**
 * Also used when a status has an empty colour.
 */
const NO_COLOUR = '#dad9dc';

/** Only the statuses that the firm still has. */
export function TaskByStatusPieChart({ tasks, title, statusOptions }: Props) {
  const slices = useMemo(() => {
    // Keyed by id to match the mid of the counted entries. Entries without a named status are
    // dropped below, so the slices can add up to fewer than the tasks.
    const named = new Map(statusOptions.filter(({ name }) => name).map((status) => [status.id, status]));
    return buildBar(tasks, statusOptions)
      .filter(({ mid }) => named.has(mid))
      .map(({ mid, label, count }) => ({
        label,
        value: count,
        colour: named.get(mid)?.colorCode || NO_COLOUR,
      }));
  }, [tasks, statusOptions]);
  return <DoughnutChart label={title} slices={slices} cutout="70%" size={190} />;
}
