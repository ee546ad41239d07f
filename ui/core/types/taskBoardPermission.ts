/** Whose tasks a user sees: 1 my tasks, 2 team tasks, 3 all tasks. */
export type TaskBoardPermission = 1 | 2 | 3;
