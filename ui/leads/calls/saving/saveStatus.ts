/** How the saves of a screen stand. */
export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error';

const bySeverity: SaveStatus[] = ['idle', 'saved', 'saving', 'error'];

/** What to say of several kinds of saves together: "saved" only when all are. */
export const worstStatus = (...statuses: SaveStatus[]): SaveStatus =>
  bySeverity.findLast((status) => statuses.includes(status)) ?? 'idle';
