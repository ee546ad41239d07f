/*
 * Checks how the groups open and close together and one by one, and when the message about no
 * tasks appears. Each test draws the panel and then passes it new props with rerender, as the
 * board does.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { TaskGroupPanel } from './TaskGroupPanel';

/**
 * GroupBy below names projectName, so the two tasks land in two groups, Audit and Tax.
 */
const task = (id: number, projectName: string) => ({ id, title: `Task ${id}`, projectName, status: 'New' });
const tasks = [task(1, 'Audit'), task(2, 'Tax')] as never[];
const filters = { filterCurrentValues: { GroupBy: 'projectName' } } as never;

it('opens and closes all groups, and each alone in between', () => {
  const panel = (collapseAll: boolean) => (
    <TaskGroupPanel
      tasks={tasks}
      onShowAll={vi.fn()}
      filters={filters}
      collapseAll={collapseAll}
      taskUpdate={vi.fn()}
      openTask={vi.fn()}
    />
  );
  // Cards are found by their role and told apart by the task id in their data attribute; those in
  // closed groups are not drawn.
  const shown = () => screen.queryAllByRole('group').map((card) => card.dataset.taskId);
  const { rerender } = render(panel(false));
  expect(shown()).toEqual(['1', '2']);
  rerender(panel(true));
  expect(shown()).toEqual([]);
  fireEvent.click(screen.getByRole('button', { name: 'Expand the group Tax' }));
  expect(shown()).toEqual(['2']);
  // The switch back opens Audit too, whatever was done to Tax alone.
  rerender(panel(false));
  expect(shown()).toEqual(['1', '2']);
});

it('says that there is no task only once the tasks are known', () => {
  const panel = (known?: never[]) => (
    <TaskGroupPanel
      tasks={known}
      onShowAll={vi.fn()}
      filters={filters}
      taskUpdate={vi.fn()}
      openTask={vi.fn()}
    />
  );
  const { rerender } = render(panel());
  // Undefined means not read yet, which must not look like an empty board.
  expect(screen.queryByText('No Task')).toBeNull();
  rerender(panel([]));
  expect(screen.getByText('No Task')).toBeInTheDocument();
});
