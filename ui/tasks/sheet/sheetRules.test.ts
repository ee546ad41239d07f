/*
 * Checks the sheet's rules by calling their functions directly, without rendering anything: column
 * filters, search, the title generated for a new task, the values an edited row starts with, and
 * the cutting of a list into slices. The samples are plain constants, so no case depends on
 * another or on an order.
 */
import { describe, expect, it } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { chunk } from './changes/chunk';
import { generatedTitle, toEditRow } from './list/rowStates';
import { filterTest, isSet } from '@/core/sheet/columns/columnFilter';
import { matchesSearch } from '@/core/sheet/names/taskNames';
import { columns } from './list/sheetColumns';

const clients = [{ id: 3, name: 'Sri Traders' }];
const projects = [{ id: 5, name: 'GST Returns' }];
const task = (fields: Partial<TaskListEntry>): TaskListEntry => ({ id: 1, ...fields });

describe('filters and search', () => {
  // The client id is text here, while the filters and the client list hold the number 3: the cases
  // also prove that both forms match.
  const one = task({
    clientId: '3' as never,
    projectId: 5,
    title: 'Audit',
    taskAssignees: [{ assigneeId: 7 }],
  });

  // One matching value is enough within a column, so 7 passes [7, 8]. An empty list or blank text
  // restricts nothing, and text ignores case and outer spaces. The last row therefore fails on its
  // status alone, as the task has none.
  it.each([
    [{ client: [3] }, true],
    [{ client: [4] }, false],
    [{ assignee: [7, 8], client: [] }, true],
    [{ title: [' AUD '] }, true],
    [{ title: ['   '], status: [1] }, false],
  ])('%j', (filters, passes) => {
    expect(filterTest(columns, filters)(one)).toBe(passes);
  });

  it('lets no task without assignees through an assignee filter, and takes blanks for no filter', () => {
    expect(filterTest(columns, { assignee: [7], title: ['  '] })(task({}))).toBe(false);
    expect(isSet(['  '])).toBe(false);
  });

  it('searches over the joints of client, project and title', () => {
    // The words run from the end of "Sri Traders" into the start of "GST Returns". In the opposite
    // order they adjoin nowhere, so the next search finds nothing.
    expect(matchesSearch(one, ' traders gst ', clients, projects)).toBe(true);
    expect(matchesSearch(one, 'returns traders', clients, projects)).toBe(false);
  });
});

it('names a new task after its project and client, once both are known', () => {
  expect(generatedTitle(3, 5, clients, projects)).toBe('GST Returns for Sri Traders');
  expect(generatedTitle(3, undefined, clients, projects)).toBe('');
});

it('fills an edited row from the task', () => {
  // The text "7" becomes the number 7, while "x" gives no number and is dropped.
  const assignees = [{ assigneeId: '7' }, { assigneeId: 'x' }] as never;
  // Half past midnight has to stay on the 10th; a detour over UTC would give the 9th in zones
  // ahead of it.
  expect(toEditRow(task({ targetDate: '2026-01-10T00:30:00', taskAssignees: assignees }))).toMatchObject({
    title: '',
    assigneeIds: [7],
    startDate: '',
    targetDate: '2026-01-10',
  });
});

it('cuts twelve into five, five and two', () => {
  expect(chunk([...Array(12).keys()], 5).map((slice) => slice.length)).toEqual([5, 5, 2]);
});
