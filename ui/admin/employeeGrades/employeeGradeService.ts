import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';

/** Employees keep the grade's name, not its id. */
export interface EmployeeGrade {
  id: number;
  grade: string;
}

export const getEmployeeGradeList = (): HttpReply<EmployeeGrade[]> =>
  listOf(httpHelper.get('EmployeeSettings/grades'));

export const saveEmployeeGrade = (
  grade: Pick<EmployeeGrade, 'grade'>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('EmployeeSettings/grades', grade, requestId);

export const deleteEmployeeGrade = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`EmployeeSettings/grades/${id}`);
