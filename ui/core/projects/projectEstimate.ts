import type { Project } from '@/core/types/project';
import type { Unsaved } from '@/core/types/unsaved';

/** A project in its form. */
export type ProjectRecord = Omit<Unsaved<Project>, 'name'> & { name?: string };

const asNumber = (typed: unknown) => Number(typed) || 0;

/** The estimate in minutes follows from its two halves. */
const withTotal = (project: ProjectRecord): ProjectRecord => ({
  ...project,
  defaultEstimate: String(
    Math.round(asNumber(project.defaultEstimateHours) * 60 + asNumber(project.defaultEstimateMinutes)),
  ),
});

/** A stored estimate as hours and minutes. */
export function splitEstimate(stored: Project['defaultEstimate']): [hours: number, minutes: number] {
  const total = Number.parseInt(String(stored), 10) || 0;
  return [Math.trunc(total / 60), total % 60];
}

/** Splits the stored estimate into the form's halves, unless they came with the record. */
export function openEstimate(project: ProjectRecord): ProjectRecord {
  if (asNumber(project.defaultEstimateHours) || asNumber(project.defaultEstimateMinutes)) {
    return withTotal(project);
  }
  const [defaultEstimateHours, defaultEstimateMinutes] = splitEstimate(project.defaultEstimate);
  return withTotal({ ...project, defaultEstimateHours, defaultEstimateMinutes });
}

export const changeProject = (
  project: ProjectRecord,
  change: Partial<Record<keyof Project, string>>,
): ProjectRecord => {
  const changed = { ...project, ...change } as ProjectRecord;
  return 'defaultEstimateHours' in change || 'defaultEstimateMinutes' in change
    ? withTotal(changed)
    : changed;
};

/** The two halves of the estimate and their sum are one figure. */
export const ESTIMATE = ['defaultEstimate', 'defaultEstimateHours', 'defaultEstimateMinutes'] as const;
