import { getEmployee } from './employeeService';
import { recordOf } from '@/core/http/promised';
import type { EmployeeSettings } from '@/core/types/employeeSettings';

/** Null for who has none yet; nothing when they could not be read. */
export async function readWorkSettings(userId: number): Promise<EmployeeSettings | null | undefined> {
  const reply = await getEmployee(userId);
  if (!reply) return undefined;
  if (!reply.data) return null;
  return (await recordOf(Promise.resolve({ ...reply, data: reply.data })))?.data;
}
