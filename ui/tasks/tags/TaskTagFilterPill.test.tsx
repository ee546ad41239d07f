/*
 * Works the tag filter by keyboard alone, inside a small owner that keeps the open state, because
 * the pill holds none itself.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { TaskTagFilterPill } from './TaskTagFilterPill';

function Board() {
  const [isOpen, setOpen] = useState(false);
  return (
    <TaskTagFilterPill
      allTags={[{ id: 1, name: 'Urgent', colorCode: '#dc3545' }]}
      selectedTagIds={new Set()}
      isOpen={isOpen}
      onToggleOpen={() => setOpen(!isOpen)}
      onToggleTag={vi.fn()}
      onClear={vi.fn()}
    />
  );
}

it('is left with Escape, and gives the keyboard back to its button', async () => {
  render(<Board />);
  await userEvent.tab();
  await userEvent.keyboard('{Enter}');
  await userEvent.tab();
  // The second Tab has to go from the pill's button into the opened list.
  expect(screen.getByText('Urgent').closest('button')).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  expect(screen.queryByText('Urgent')).toBeNull();
  // Once the list is closed a single button is left, so this query would throw if a tag were still
  // shown.
  expect(screen.getByRole('button')).toHaveFocus();
});
