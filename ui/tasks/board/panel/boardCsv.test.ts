/*
 * Pins down the exact text of the board's export and which filters it obeys. The first test
 * compares whole lines, so a change to quoting, column order, sorting or number format shows up
 * there.
 */
import { expect, it } from 'vitest';
import { emptyLookups } from '@/tasks/lookups/TaskBoardContext';
import { boardCsvLines, tasksToExport } from './boardCsv';

/**
 * The quotes in the name must come out doubled. The name also differs from the task's own
 * clientName, which shows that group titles come from the lookups and the Client column from the
 * task.
 */
const lookups = { ...emptyLookups, clients: [{ id: 7, name: 'ஸ்ரீ "லட்சுமி"' }] };
const HEADER = 'No,Task ID,Title,Status,Client,Project,Assignees,Completed Hours,Target Date';

// Task 6 has no client and so moves ahead of task 5: 'N' sorts before the Tamil letter. Numbering
// starts again at 1 in each group, and 90 minutes become 1.50 hours.
it('writes groups in plain text order, texts quoted and never run as formulas', () => {
  const tasks = [
    {
      id: 5,
      title: '=SUM(A1), "GST"',
      clientId: 7,
      clientName: '-Shah',
      completedMinutes: 90,
      targetDate: '2026-03-31T00:00:00',
      taskAssignees: [
        { assigneeId: 1, assigneeName: 'Meera' },
        { assigneeId: 2, assigneeName: 'रवि' },
      ],
    },
    { id: 6, title: 'Audit', status: 'New' },
  ];
  expect(boardCsvLines(tasks, 'clientId', lookups)).toEqual([
    '"No Client"',
    HEADER,
    '1,6,"Audit","New","","","","0.00",""',
    '',
    '"ஸ்ரீ ""லட்சுமி"""',
    HEADER,
    '1,5,"\'=SUM(A1), ""GST""","","\'-Shah","","Meera; रवि","1.50","2026-03-31T00:00:00"',
    '',
  ]);
});

it('follows only four of the filters', () => {
  // Task 1 stays although it lacks status 8, because Status is not followed; task 3 drops out for
  // want of project 3.
  const tasks = [{ id: 1, projectId: 3 }, { id: 2, projectId: 3, statusId: 8 }, { id: 3 }];
  const exported = tasksToExport(tasks, { projectId: 3, Status: 8, Priority: 1, clientGroupId: 4 });
  expect(exported.map(({ id }) => id)).toEqual([1, 2]);
});
