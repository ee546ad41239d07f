/*
 * Checks one rule on eight dialogs: closing an untouched one goes through at once, while closing
 * one with typed text waits for a confirmation. Each case is a function that draws its dialog
 * around the given `close`, so the same steps run on all of them, and counting the calls of
 * `close` tells whether the dialog gave way.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { ReactElement } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { confirmDialog } from '@/core/feedback/dialogs';
import { TimeSheetModal } from '@/core/timer/TimeSheetModal';
import { TaskChecklistItem } from '../checklist/TaskChecklistItem';
import { StatusConstraintDialog } from '../constraints/StatusConstraintDialog';
import { ProjectCreateOrEdit } from '@/core/projects/ProjectCreateOrEdit';
import { ProjectDialogs } from '../projects/ProjectDialogs';
import { CredentialDialog } from './clientAccess/CredentialDialog';
import { EditClientDialog } from './form/EditClientDialog';
import { NewClientDialog } from '@/core/clients/NewClientDialog';

vi.mock('@/core/feedback/dialogs');
// Lookups that the dialogs load come back as empty lists, without a network.
vi.mock('@/core/http/httpHelper', () => ({
  httpHelper: { get: () => Promise.resolve({ data: [] }), handleError: vi.fn() },
}));
void setUpTranslation();
// Calls counted for one dialog must not add to those of the next.
beforeEach(() => vi.clearAllMocks());

const field = { id: 1, label: 'ARN', fieldType: 'Text', isRequired: true };
const rule = { constraintId: 1, name: 'Filing', fields: [field] };
const client = { id: 3, name: 'Acme' };

const cases: [string, (close: () => void) => ReactElement][] = [
  ['time entry', (close) => <TimeSheetModal selectedTaskId={1} closeModal={close} />],
  ['checklist line', (close) => <TaskChecklistItem taskId={1} length={0} closeModal={close} />],
  [
    'rule',
    (close) => (
      <StatusConstraintDialog taskId={1} constraints={[rule as never]} onSubmit={vi.fn()} onClose={close} />
    ),
  ],
  ['project', (close) => <ProjectCreateOrEdit isModalOpen setModalOpen={close} saveCallback={vi.fn()} />],
  [
    'project checklist',
    (close) => (
      <ProjectDialogs
        dialog="checklist"
        project={{ id: 3, name: 'Audit' } as never}
        onSaved={vi.fn()}
        onClose={close}
      />
    ),
  ],
  ['credential', (close) => <CredentialDialog credential={{ clientId: 3 }} onClose={close} />],
  ['new client', (close) => <NewClientDialog onAdded={vi.fn()} onClose={close} />],
  ['client', (close) => <EditClientDialog client={client as never} onSaved={vi.fn()} onClose={close} />],
];

it.each(cases)('asks before the dialog of a %s drops what was typed', async (_name, draw) => {
  const close = vi.fn();
  const { unmount } = render(draw(close));
  // Takes the last button named exactly Close or X, as a dialog may have more than one.
  const press = () => userEvent.click(screen.getAllByRole('button', { name: /^(Close|X)$/ }).at(-1)!);
  await press();
  expect(close).toHaveBeenCalledOnce();
  // Otherwise the queries on `screen` would find the first dialog beside the second.
  unmount();

  render(draw(close));
  // The first press is answered with no, the second with yes.
  vi.mocked(confirmDialog).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  // Waits for a text box, since a dialog may draw its fields only after its lookups have come.
  await userEvent.type((await screen.findAllByRole('textbox')).at(-1)!, '12');
  await press();
  // Still the one call from the untouched dialog: the refusal kept this one open.
  expect(close).toHaveBeenCalledOnce();
  await press();
  expect(close).toHaveBeenCalledTimes(2);
});
