/*
 * Looks up each row type in `WholeTables` by the table's name, so it follows the row its `Table`
 * was declared with. A name that no area has added there does not compile.
 */
import type { RowOf } from './Database';

// The rows that more than their own area reads.
export type UserRow = RowOf<'users'>;
export type ClientRow = RowOf<'clients'>;
export type TaskRow = RowOf<'tasks'>;
export type TimesheetRow = RowOf<'timesheets'>;
export type ScheduleRow = RowOf<'taskSchedules'>;
export type FeeRow = RowOf<'fees'>;
export type CompanyRow = RowOf<'companies'>;
export type SessionRow = RowOf<'sessions'>;
export type AnswerRow = RowOf<'answers'>;
export type ActivityEventRow = RowOf<'activityEvents'>;
export type ProjectRow = RowOf<'projects'>;
export type StatusRow = RowOf<'statuses'>;
export type TagRow = RowOf<'tags'>;
