import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import type { SheetDraft } from '../shared/rowStates';
import { TaskSheetDraftRow } from './TaskSheetDraftRow';

const lookups = {
  ...emptyLookups,
  isList: false,
  statusOptions: [{ value: 1, label: 'To Do' }],
  clients: [
    { id: 0, name: 'All Clients' },
    { id: 3, name: 'Sri Traders' },
  ],
  projects: [{ id: 5, name: 'GST Returns' }],
};

function draw(onCreate: (draft: SheetDraft) => Promise<boolean>) {
  render(
    <TaskBoardContext value={lookups}>
      <table>
        <tbody>
          <TaskSheetDraftRow onCreate={onCreate} />
        </tbody>
      </table>
    </TaskBoardContext>,
  );
  const [client, project] = screen.getAllByRole('combobox') as [HTMLElement, HTMLElement];
  return { client, project, title: screen.getByLabelText<HTMLInputElement>('Title') };
}

it('names the task until the user does, and picks with Enter without saving', async () => {
  const onCreate = vi.fn(async () => true);
  const { client, project, title } = draw(onCreate);
  await userEvent.type(client, 'sri{Enter}');
  await userEvent.type(project, 'gst{Enter}');
  expect(title).toHaveValue('GST Returns for Sri Traders');
  await userEvent.clear(title);
  expect(title).toHaveValue('');
  // Escape first closes an open list, then gives the row up.
  await userEvent.type(client, '{ArrowDown}{Escape}');
  expect(client).toHaveAccessibleDescription('Sri Traders');
  await userEvent.keyboard('{Escape}');
  expect(client).toHaveAccessibleDescription('Select client');
  expect(onCreate).not.toHaveBeenCalled();
});

it('keeps what was typed since the task was sent for the next task', async () => {
  let answer: (isCreated: boolean) => void = () => undefined;
  const onCreate = vi.fn(() => new Promise<boolean>((resolve) => (answer = resolve)));
  const { client, project, title } = draw(onCreate);
  await userEvent.type(client, 'sri{Enter}');
  await userEvent.type(project, 'gst{Enter}');
  await userEvent.type(title, '{Enter}{Enter}');
  expect(onCreate).toHaveBeenCalledOnce();
  await userEvent.clear(title);
  await userEvent.type(title, 'Next');
  act(() => answer(true));
  await waitFor(() => expect(client).toHaveAccessibleDescription('Select client'));
  expect(title).toHaveValue('Next');
});
