/** The tone of a due state, by the whole days left. */
export const getStatusColor = (days: number | null | undefined): 'danger' | 'success' | 'warning' =>
  !days ? 'warning' : days < 0 ? 'danger' : 'success';
