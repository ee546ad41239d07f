/*
 * Drives a small page of shelves through the real list, form and delete hooks, with only the
 * server calls, toasts and questions replaced. Shelves reads its rows through `list`, opens
 * ShelfForm for a new or a clicked shelf, and reads again after a delete. The tests set the
 * replies beforehand and then act as a user would, by label, role and text. The last one runs the
 * form hook without a page, to hold back the end of a save.
 */
import { act, render, renderHook, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { AxiosResponse } from 'axios';
import { useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { confirmDialog } from '../feedback/dialogs';
import { showErrorToast, showSuccessToast } from '../feedback/toasts';
import { features } from '../tables/features';
import { RecordDialog } from './RecordDialog';
import { RecordField } from './RecordField';
import { RecordPage } from './RecordPage';
import { useDeleteRecord } from './useDeleteRecord';
import { draftsOf } from './draftsOf';
import { useRecordForm } from './useRecordForm';
import { useRecordList } from './useRecordList';
import { Allowed } from '../../../tests/Allowed';

vi.mock('../feedback/toasts');
vi.mock('../feedback/dialogs');

interface Shelf {
  id?: number;
  name: string;
}

/**
 * Only `data` is filled in; the cast hides that status and headers are absent.
 */
const answer = <T,>(data: T) => ({ data }) as AxiosResponse<T>;
const list = vi.fn();
const send = vi.fn();
const remove = vi.fn();
const shelfColumns = () => [{ field: 'name' as const, headerName: 'Name' }];

/**
 * Stands outside the components, so the forms drawn in these tests share it, and resetting the
 * mocks does not empty it. A test that leaves a form with typed text could pass that on to the
 * next one.
 */
const drafts = draftsOf<Shelf>();

function ShelfForm({ shelf, onClose }: { shelf: Shelf; onClose: () => void }) {
  const form = useRecordForm<Shelf>({
    drafts,
    start: shelf,
    check: ({ name }) => (name ? undefined : { field: 'name', text: 'Enter a name.' }),
    add: send,
    savedText: 'Saved',
    failedText: 'Not saved',
    onSaved: onClose,
  });
  return (
    <RecordDialog title="Shelf" form={form} onClose={onClose}>
      <RecordField form={form} name="name" label="Shelf name" />
    </RecordDialog>
  );
}

function Shelves() {
  const shelves = useRecordList<Shelf>(list);
  // Undefined means that no form is open; a shelf without an id stands for a new one.
  const [edited, setEdited] = useState<Shelf>();
  const drop = useDeleteRecord<Shelf>({
    question: 'Delete this shelf?',
    nameOf: ({ name }) => name,
    remove,
    deletedText: 'Deleted',
    failedText: 'Not deleted',
    // Reads the list again, which the delete test counts by the calls of `list`.
    onDeleted: () => void shelves.reload(),
  });
  return (
    <Allowed>
      <RecordPage<Shelf>
        title="Shelves"
        feature={features.Asset}
        read={shelves}
        columns={shelfColumns}
        emptyText="Add the first shelf."
        addLabel="Add shelf"
        onAdd={() => setEdited({ name: '' })}
        onOpen={setEdited}
        rowActions={(shelf) => (
          <button type="button" onClick={() => drop(shelf)}>
            Delete {shelf.name}
          </button>
        )}
      >
        {edited && <ShelfForm shelf={edited} onClose={() => setEdited(undefined)} />}
      </RecordPage>
    </Allowed>
  );
}

/**
 * Twelve rows, so that 'Shelf 12' fits exactly one of them, while 'Shelf 1' would also fit 10, 11
 * and 12.
 */
const many = Array.from({ length: 12 }, (_, i) => ({ id: i + 1, name: `Shelf ${i + 1}` }));
/**
 * The count follows the title without a space: 'Shelves0' is an empty list that was read, and
 * plain 'Shelves' has no count.
 */
const heading = () => screen.getByRole('heading', { level: 1 }).textContent;
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));

// Clears calls and replies alike, so a mock that a test does not set up gives undefined, which
// stands for a lost answer or a question not agreed to.
beforeEach(() => vi.resetAllMocks());

it.each([
  ['no reply', undefined],
  ['an error page', answer('<html>')],
])('never takes %s for an empty list, and reads again when asked', async (_, reply) => {
  // The first reading fails, with no reply or with a text where a list belongs; the second gives a
  // list that really is empty.
  list.mockResolvedValueOnce(reply).mockResolvedValueOnce(answer([]));
  render(<Shelves />);
  expect(heading()).toBe('Shelves');
  await press(await screen.findByText('Try again').then((button) => button.textContent!));
  await screen.findByText('Add the first shelf.');
  expect(heading()).toBe('Shelves0');
});

it('counts what a search leaves, and shows all again when it leaves nothing', async () => {
  list.mockResolvedValue(answer(many));
  render(<Shelves />);
  await screen.findByText('Shelf 1', undefined, { timeout: 10_000 });
  const search = screen.getByRole('searchbox');
  await userEvent.type(search, 'Shelf 12');
  await waitFor(() => expect(heading()).toBe('Shelves1 of 12'));
  // The search now reads 'Shelf 12x', which fits no row, so the way back to all twelve is offered.
  await userEvent.type(search, 'x');
  await press(await screen.findByText('Show all').then((button) => button.textContent!));
  await waitFor(() => expect(heading()).toBe('Shelves12'));
}, 20_000);

it('opens a row, but not by a button in it, and names what it deletes', async () => {
  list.mockResolvedValue(answer(many.slice(0, 2)));
  render(<Shelves />);
  // The question has no answer set yet, so nothing may be deleted, and the click must not reach
  // the row and open its form.
  await userEvent.click(await screen.findByText('Delete Shelf 2', undefined, { timeout: 10_000 }));
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(vi.mocked(confirmDialog).mock.lastCall?.[0]).toMatchObject({ text: '“Shelf 2”' });
  expect(remove).not.toHaveBeenCalled();

  vi.mocked(confirmDialog).mockResolvedValue(true);
  remove.mockResolvedValue(answer({ success: false, error: 'In use.' }));
  await press('Delete Shelf 2');
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('In use.'));
  // A refusal comes as an ordinary reply with `success: false`; the list must not be read again
  // for it.
  expect(list).toHaveBeenCalledTimes(1);
  remove.mockResolvedValue(answer({ success: true }));
  await press('Delete Shelf 2');
  await waitFor(() => expect(list).toHaveBeenCalledTimes(2));

  // The same row that ignored its button opens when its text is clicked.
  await userEvent.click(screen.getByText('Shelf 1'));
  expect(screen.getByLabelText('Shelf name')).toHaveValue('Shelf 1');
}, 20_000);

it('points at the field at fault, sends once, and keeps what was typed through refusal and closing', async () => {
  list.mockResolvedValue(answer([]));
  render(<Shelves />);
  await press('Add shelf');
  const dialog = within(screen.getByRole('dialog'));
  const name = dialog.getByLabelText('Shelf name');
  const save = dialog.getByRole('button', { name: 'Save and Close' });
  await userEvent.click(save);
  expect(send).not.toHaveBeenCalled();
  expect(name).toHaveFocus();
  expect(name).toBeInvalid();
  expect(name).toHaveAccessibleDescription('Enter a name.');

  await userEvent.type(name, 'Top');
  expect(name).toBeValid();
  let reply: (body: unknown) => void = () => {};
  // The promise runs its function at once, so `reply` is already the real one before the button is
  // clicked, and the test decides when the answer comes.
  send.mockReturnValueOnce(new Promise((resolve) => (reply = (body) => resolve(answer(body)))));
  // The second click falls while the first save still waits for its answer, and must not send the
  // shelf twice.
  await userEvent.dblClick(save);
  expect(send).toHaveBeenCalledTimes(1);
  reply({ success: false, errorMessage: 'Taken.' });
  expect(await dialog.findByRole('alert')).toHaveTextContent('Taken.');
  expect(showErrorToast).toHaveBeenLastCalledWith('Not saved');

  // A reason that the server gives for one field is said there, and only there.
  send.mockResolvedValueOnce(answer({ success: false, errors: { Name: ['Too short.'] } }));
  // The server writes the field as 'Name'; its first letter is made small to find the form's
  // `name`.
  await userEvent.click(save);
  await waitFor(() => expect(name).toHaveAccessibleDescription('Too short.'));
  expect(name).toHaveFocus();
  expect(dialog.queryByRole('alert')).toBeNull();
  // Any typing takes the reason away, and the two backspaces leave 'Top' as it was for the checks
  // below.
  await userEvent.type(name, ' s{Backspace}{Backspace}');
  expect(name).toBeValid();
  expect(dialog.queryByText('Too short.')).toBeNull();

  vi.mocked(confirmDialog).mockResolvedValue(false);
  // More than one button is named Close, so the first is taken.
  await userEvent.click(dialog.getAllByRole('button', { name: 'Close' })[0]!);
  expect(name).toHaveValue('Top');

  send.mockResolvedValue(answer({ id: 9 }));
  await userEvent.type(name, '{Enter}');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(showSuccessToast).toHaveBeenCalledWith('Saved');
});

// `send` has no reply set here, so the form sees a lost answer, while the second reply of `list`
// already holds the shelf. Giving up the form must lead to that second reading.
it('shows a record that was stored though its answer got lost once the form is given up', async () => {
  list.mockResolvedValueOnce(answer([])).mockResolvedValueOnce(answer([{ id: 9, name: 'Top' }]));
  render(<Shelves />);
  await press('Add shelf');
  await userEvent.type(screen.getByLabelText('Shelf name'), 'Top{Enter}');
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Not saved'));
  vi.mocked(confirmDialog).mockResolvedValue(true);
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  expect(await screen.findByText('Top')).toBeVisible();
});

it('asks nothing after a save that leaves the form open while its record is read again', async () => {
  const read = (late: { room: string }) => ({ late });
  let endReading = () => undefined as void;
  // Stays pending until endReading is called, like a record that is still being read again after
  // its save.
  const onSaved = vi.fn(() => new Promise<void>((resolve) => (endReading = resolve)));
  const form = renderHook(
    ({ late }) =>
      useRecordForm<Shelf & { room?: string }>({
        drafts,
        start: { name: '' },
        late,
        add: send,
        savedText: 'Saved',
        failedText: 'Not saved',
        onSaved,
      }),
    { initialProps: read({ room: 'Archive' }) },
  );
  send.mockResolvedValue(answer({ id: 9 }));
  act(() => form.result.current.set({ name: 'Top' }));
  expect(form.result.current.isChanged).toBe(true);
  await act(async () => form.result.current.submit());
  // What is read again would go over what is typed by now.
  expect(form.result.current.busy).toBe(true);
  await act(async () => endReading());
  expect(form.result.current.busy).toBe(false);
  // A new late value replaces 'Archive' without counting as a change by the user, and the saved
  // name stays.
  form.rerender(read({ room: 'Cellar' }));
  expect(form.result.current.values).toEqual({ name: 'Top', room: 'Cellar' });
  expect(form.result.current.isChanged).toBe(false);
});
