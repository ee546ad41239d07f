/** The tone of a due state, by the whole days left; a finished task is never late. */
export const getStatusColor = (
  days: number | null | undefined,
  isDone = false,
): 'danger' | 'success' | 'warning' =>
  isDone ? 'success' : !days ? 'warning' : days < 0 ? 'danger' : 'success';
