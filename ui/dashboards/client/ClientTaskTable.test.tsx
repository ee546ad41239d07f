/*
 * Checks that ClientTaskTable draws a mere window of a long list: few rows at first, then the last
 * task and no longer the first after scrolling down.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { toRows } from './clientTasks';
import { ClientTaskTable } from './ClientTaskTable';

it('draws of thousands of tasks only those in sight, down to the last', () => {
  const tasks = Array.from({ length: 3000 }, (_, index) => ({ id: index + 1, title: `Task ${index + 1}` }));
  const { container } = render(<ClientTaskTable tasks={toRows(tasks, [], 'tasks')} />);
  expect(screen.getByText('Task 1')).toBeTruthy();
  expect(screen.getAllByRole('row').length).toBeLessThan(60);
  // 41 is the row height ClientTaskTable reckons with, so 3000 * 41 = 123000 lies at the end of
  // the rows.
  fireEvent.scroll(container.firstElementChild!, { target: { scrollTop: 3000 * 41 } });
  expect(screen.getByText('Task 3000')).toBeTruthy();
  expect(screen.queryByText('Task 1')).toBeNull();
});
