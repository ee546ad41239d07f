/*
 * Four places where a task is edited are rendered under a feature flag that restricts regular
 * users, and the disabled fields in the document are counted. Each screen is drawn for two roles
 * in turn: one that the flag restricts and one that it exempts.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { StatusSelect } from '@/tasks/board/kanban/StatusSelect';
import { SubTaskForm } from '@/tasks/detail/subTasks/SubTaskForm';
import { TaskSheetEditRow } from '@/tasks/sheet/rows/TaskSheetEditRow';
import { MyTaskRows } from '@/tasks/time/MyTaskRows';
import { Allowed } from '../../../tests/Allowed';

afterEach(cleanup);
const nothing = vi.fn();
const task = { id: 5, title: 'Audit', clientId: 3, projectId: 4, taskAssignees: [{ assigneeId: 7 }] };
const mine = { taskId: 5, title: 'Audit', clientName: 'Sri', status: 1, updatedDate: '2026-04-01' };

/**
 * An element at module level is only a description; its component runs inside `render`, after the
 * test has stored the login.
 */
const editRow = (
  <table>
    <tbody>
      <TaskSheetEditRow
        task={task}
        isSaving={false}
        onSave={nothing}
        onCancel={nothing}

        measure={nothing}
      />
    </tbody>
  </table>
);
const myTask = (
  <MyTaskRows
    tasks={[mine]}
    choice={{}}
    typed={new Map()}
    saving={new Set()}
    onOpen={nothing}
    onShowEntries={nothing}
    onStatusChange={nothing}
    onSave={nothing}
  />
);

/**
 * Counts inputs and selects only; disabled buttons and text areas do not show up in the expected
 * numbers.
 */
const disabled = () =>
  [...document.querySelectorAll<HTMLInputElement>('input, select')].filter((field) => field.disabled).length;

it.each([
  ['the row of the sheet', 'TaskRestrictionForRegularUsers', editRow, 4],
  ['My Task', 'BlockUserStatusChange', myTask, 1],
  ['a card', 'BlockUserStatusChange', <StatusSelect task={task} />, 1],
  ['a new sub-task', 'BlockUserStatusChange', <SubTaskForm task={task} setTask={nothing} />, 1],
])(
  'locks in %s what %s keeps from regular users, whatever their role is called',
  (_, flag, screen, count) => {
    // "Office Manager" stands for any role name that is neither administrator nor supervisor. The
    // zero for the supervisor shows that the flag, and nothing else, locked the fields.
    for (const [role, expected] of [
      ['Office Manager', count],
      ['Supervisor', 0],
    ] as const) {
      setUserLoginData({ userId: 2, role: role as LoginRecord['role'], featureFlags: [flag] } as LoginRecord);
      render(screen, { wrapper: Allowed });
      expect(disabled()).toBe(expected);
      // `disabled` searches the whole document, so the first role's screen must be gone before the
      // second is drawn.
      cleanup();
    }
  },
);
