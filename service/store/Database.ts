import type * as R from './records';
import { Table } from './Table';

/** Everything the sample firms keep, in memory; `onChange` is told after each change. */
export class Database {
  onChange: () => void = () => {};

  private make<T extends { id: number }>(owner?: keyof T) {
    return new Table<T>(() => this.onChange(), owner);
  }

  readonly tables = {
    companies: this.make<R.CompanyRow>(),
    users: this.make<R.UserRow>('companyId'),
    sessions: this.make<R.SessionRow>('userId'),
    roles: this.make<R.RoleRow>('companyId'),
    clients: this.make<R.ClientRow>('companyId'),
    clientGroups: this.make<R.ClientGroupRow>('companyId'),
    credentials: this.make<R.CredentialRow>('clientId'),
    contacts: this.make<R.ContactRow>('clientId'),
    teams: this.make<R.TeamRow>('companyId'),
    members: this.make<R.MemberRow>('teamId'),
    projects: this.make<R.ProjectRow>('companyId'),
    projectLines: this.make<R.ProjectLineRow>('projectId'),
    categories: this.make<R.ProjectCategoryRow>('companyId'),
    statuses: this.make<R.StatusRow>('companyId'),
    priorities: this.make<R.PriorityRow>('companyId'),
    tags: this.make<R.TagRow>('companyId'),
    tasks: this.make<R.TaskRow>('companyId'),
    comments: this.make<R.CommentRow>('taskId'),
    timesheets: this.make<R.TimesheetRow>('taskId'),
    histories: this.make<R.HistoryRow>('taskId'),
    activities: this.make<R.ActivityRow>('taskId'),
    attachments: this.make<R.AttachmentRow>('taskId'),
    checklist: this.make<R.ChecklistRow>('taskId'),
    checklistTemplates: this.make<R.ChecklistTemplateRow>('companyId'),
    messages: this.make<R.MessageRow>('taskId'),
    risks: this.make<R.RiskRow>('taskId'),
    constraints: this.make<R.ConstraintRow>('companyId'),
    constraintLinks: this.make<R.LinkRow>('entityId'),
    fees: this.make<R.FeeRow>('taskId'),
    payments: this.make<R.PaymentRow>('taskFeeId'),
    schedules: this.make<R.ScheduleRow>('companyId'),
    attendance: this.make<R.AttendanceRow>('userId'),
    issues: this.make<R.IssueRow>('userId'),
    notifications: this.make<R.NotificationRow>('userId'),
    pushes: this.make<R.PushRow>('userId'),
    views: this.make<R.UserViewRow>('companyId'),
    bulkUploads: this.make<R.BulkUploadRow>('companyId'),
    activityEvents: this.make<R.ActivityEventRow>('userId'),
  };

  toJSON() {
    return { version: 1, tables: this.tables };
  }

  clear() {
    Object.values(this.tables).forEach((table) => table.clear());
  }

  load(saved: { tables: Record<string, { nextId: number; rows: never[] }> }) {
    for (const [name, table] of Object.entries(this.tables)) {
      const rows = saved.tables[name];
      if (rows) table.load(rows);
    }
  }
}

export type Tables = Database['tables'];
