import type { Actor } from '../http/call';

/** Adds a line to what a task's activity tab tells. */
export function logActivity(call: Actor, taskId: number, activity: string) {
  const createdDate = new Date().toISOString();
  call.tables.activities.add({ taskId, userId: call.user.id, activity, createdDate });
}
