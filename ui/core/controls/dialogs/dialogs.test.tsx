/*
 * Drives the real dialogs by clicks and keys, to check what DialogLayer and openDialogs do
 * together. One test opens a menu, a side dialog and a question above it, then closes the dialogs
 * in reverse order and follows the focus back. The other draws both kinds of dialog during a save
 * and tries each button. Buttons are found by their English names, so the tests depend on the
 * translated texts.
 */
import { render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { ModalPopupV2 } from './ModalPopupV2';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { SideModal } from './SideModal';

void setUpTranslation();

/**
 * Both dialogs are React children of the clickable div, though their elements stand under the
 * body. React events bubble along the component tree, so without the handlers of DialogLayer a
 * press in a dialog would reach onRowClick.
 */
function Row({ onRowClick }: { onRowClick: () => void }) {
  const [isOpen, setOpen] = useState(false);
  const [asks, setAsks] = useState(false);
  return (
    <div onClick={onRowClick} onKeyDown={onRowClick}>
      <MoreMenuPopout items={[{ label: 'Edit', onClick: () => setOpen(true) }, { label: 'DELETE' }]} />
      {isOpen && (
        <SideModal title="Client" onClose={() => setOpen(false)} onOkClick={() => setAsks(true)}>
          <input aria-label="Name" />
        </SideModal>
      )}
      {asks && (
        <ModalPopupV2 title="Reason" onCancelClick={() => setAsks(false)} hideOk>
          <input aria-label="Why" />
        </ModalPopupV2>
      )}
    </div>
  );
}

it('keeps the keyboard in the newest dialog, gives it back, and keeps clicks from the row beneath', async () => {
  const onRowClick = vi.fn();
  const user = userEvent.setup();
  render(<Row onRowClick={onRowClick} />);
  const dots = screen.getByRole('button', { name: 'More actions' });

  await user.click(dots);
  await user.click(screen.getByRole('menuitem', { name: 'Edit' }));
  const side = screen.getByRole('dialog', { name: 'Client' });
  // registerDialog prefers a field in the dialog's body, so the close button in the header is
  // passed over.
  expect(screen.getByLabelText('Name')).toHaveFocus();
  // Left open it would cover the next row's button with its own entries.
  expect(screen.queryByRole('menu')).not.toBeInTheDocument();

  await user.type(screen.getByLabelText('Name'), 'Kaveri');
  await user.keyboard('{Escape}');
  await user.click(within(side).getByRole('button', { name: 'Save and Close' }));

  const question = screen.getByRole('dialog', { name: 'Reason' });
  expect(screen.getByLabelText('Why')).toHaveFocus();
  // With Save hidden there are three stops. Four tabs from the field go to the lower Close, the
  // upper Close, the field and the lower Close, so the wrap at the end is covered.
  for (let i = 0; i < 4; i++) {
    await user.tab();
    expect(question).toContainElement(document.activeElement as HTMLElement);
  }
  await user.click(within(question).getAllByRole('button', { name: 'Close' })[0]!);
  expect(within(side).getByRole('button', { name: 'Save and Close' })).toHaveFocus();
  expect(screen.getByLabelText('Name')).toHaveValue('Kaveri');

  await user.click(within(side).getAllByRole('button', { name: 'Close' })[0]!);
  expect(dots).toHaveFocus();
  expect(onRowClick).not.toHaveBeenCalled();
});

it.each([
  [
    'at the edge',
    (act: () => void) => (
      <SideModal title="Client" onClose={act} onOkClick={act} isLoading>
        <input aria-label="Name" />
      </SideModal>
    ),
  ],
  [
    'small',
    (act: () => void) => (
      <ModalPopupV2 title="Client" onCancelClick={act} onOkClick={act} isLoading>
        <input aria-label="Name" />
      </ModalPopupV2>
    ),
  ],
])('can neither be closed, saved again nor typed in while it saves: %s', async (_kind, dialog) => {
  // One mock stands for closing and saving, so a single check covers both.
  const act = vi.fn();
  render(dialog(act));
  expect(screen.getByRole('button', { name: 'Saving...' })).toBeInTheDocument();
  for (const button of screen.getAllByRole('button')) await userEvent.click(button);
  expect(act).not.toHaveBeenCalled();
  expect(screen.getByLabelText('Name').closest('[inert]')).not.toBeNull();
});
