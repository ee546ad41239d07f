/** The ranks of a firm that works without roles. */
export const rolesList = [
  { label: 'Regular User', value: 'User' },
  { label: 'Supervisor', value: 'Supervisor' },
  { label: 'Admin', value: 'Admin' },
];

/** How much of the firm's tasks a user sees. */
export const permissions = [
  { label: 'My Task', value: '1' },
  { label: 'Team Task', value: '2' },
  { label: 'All Task', value: '3' },
];
