import type { CrmStatus } from '@/core/types/crmStatus';

export type ListedCrmStatus = CrmStatus & { order: number };

/** In their order, numbered 1 to n whatever gaps and repeats the stored numbers have. */
export const numbered = (stored: readonly CrmStatus[]): ListedCrmStatus[] =>
  [...stored]
    .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    .map((status, index) => ({ ...status, order: index + 1 }));

/** The status and the neighbour it changes places with, each with its new number; nothing at the ends. */
export function moved(
  listed: readonly ListedCrmStatus[],
  id: number,
  by: 1 | -1,
): [ListedCrmStatus, ListedCrmStatus] | undefined {
  const status = listed.find((one) => one.id === id);
  const neighbour = status && listed.find((one) => one.order === status.order + by);
  return (
    neighbour && [
      { ...status, order: neighbour.order },
      { ...neighbour, order: status.order },
    ]
  );
}

/** Those whose stored number is another one than they are shown with: next to a saved one they would jump. */
export const misnumbered = (
  stored: readonly CrmStatus[],
  listed: readonly ListedCrmStatus[],
  saved: readonly number[],
): ListedCrmStatus[] =>
  listed.filter(
    ({ id, order }) => !saved.includes(id) && stored.find((one) => one.id === id)?.order !== order,
  );
