import type { Project } from '@/core/types/project';
import type { Unsaved } from '@/core/types/unsaved';

/** A project in its form. */
export type ProjectRecord = Omit<Unsaved<Project>, 'name'> & { name?: string };

/** The estimate in minutes and in its two halves, as the server is told of it. */
export function withHalves(project: ProjectRecord): ProjectRecord {
  const total = Number.parseInt(String(project.defaultEstimate), 10) || 0;
  return {
    ...project,
    defaultEstimate: String(total),
    defaultEstimateHours: Math.trunc(total / 60),
    defaultEstimateMinutes: total % 60,
  };
}
