import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import { sentOnce } from '@/core/http/requestIds';
import type { EmployeeSettings } from '@/core/types/employeeSettings';

/** An empty body: the user has no settings yet. */
export const getEmployee = (userId: number): HttpReply<EmployeeSettings | null | ''> =>
  httpHelper.get(`EmployeeSettings/search/${userId}`);

/** For the first save and for every later one. */
export const saveEmployeeDetail = (employee: EmployeeSettings): HttpReply<ApiEnvelope> =>
  httpHelper.post('EmployeeSettings', employee, false, sentOnce);

export const getEmployeeGrades = (companyId: number | undefined): HttpReply<{ grade: string }[]> =>
  listOf(httpHelper.get(`Filter/EmployeeGrades/${companyId}`));
