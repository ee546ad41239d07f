/** How one user works. Numbers that were typed travel as text. */
export interface EmployeeSettings {
  id?: number;
  userId?: number;
  userName?: string;
  totalHoursPerWeek?: number | string;
  monthlyCTC?: number | string;
  /** The grade's name. */
  grade?: string;
  taskBoardPermission?: number | string;
  /** The line manager. */
  leadUserId?: number | null;
}
