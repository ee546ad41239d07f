import { recordsAt } from '@/core/records/recordsAt';

/** Employees keep the grade's name, not its id. */
export interface EmployeeGrade {
  id: number;
  grade: string;
}

export const {
  list: getEmployeeGradeList,
  add: saveEmployeeGrade,
  remove: deleteEmployeeGrade,
} = recordsAt<EmployeeGrade>('EmployeeSettings/grades');
