import { DAY_MS, dayOf } from '../http/days';
import { PUBLIC_TEMPLATES } from '../sample/publicTemplates';
import type { SampleWorld } from '../sample/SampleWorld';

/** What surrounds the tasks: schedules and checklist templates. */
export function addTasksSample({ tables, companyId, users }: SampleWorld) {
  const schedules: [string, string][] = [
    ['GSTR-1 of the month', 'Monthly'],
    ['TDS return of the quarter', 'Quarterly'],
    ['Payroll', 'Monthly'],
  ];
  schedules.forEach(([taskTitle, period], i) =>
    tables.schedules.add({
      companyId,
      taskTitle,
      period,
      startDate: `${dayOf(new Date(Date.now() - 90 * DAY_MS))}T00:00:00`,
      endDate: i ? null : `${dayOf(new Date(Date.now() + 275 * DAY_MS))}T00:00:00`,
      assigneeId: users[i % users.length]!.id,
    }),
  );
  for (const template of PUBLIC_TEMPLATES.slice(0, 3)) {
    const { id: _, ...rest } = template;
    tables.checklistTemplates.add({ ...rest, companyId, createdBy: users[0]?.fullName ?? '' });
  }
}
