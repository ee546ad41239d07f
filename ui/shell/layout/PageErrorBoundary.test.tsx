/*
 * Checks that an error boundary and kept drafts together bring a form back after it threw while
 * rendering. ShelfForm breaks by its button or by the name 'Torn'. Trying again mounts it anew, so
 * its text must come from the draft and not from component state.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { setUserLoginData } from '@/core/session/loginStore';
import { PageErrorBoundary } from './PageErrorBoundary';

vi.mock('@/core/feedback/toasts');

const shelves = draftsOf<{ name: string }>('shelves');

function ShelfForm() {
  const { value, change, discard } = useStartedDraft(shelves, 'new', () => ({ name: '' }));
  const [isBroken, setBroken] = useState(false);
  if (isBroken || value.name === 'Torn') throw new Error('broken');
  return (
    <>
      <input aria-label="Name" name="name" value={value.name} onChange={change} />
      <button onClick={() => setBroken(true)}>Break</button>
      <button onClick={discard}>Discard</button>
    </>
  );
}

it('gives back what was typed in a page that broke, and not what its user has given up', async () => {
  // React reports render errors to the console even when a boundary catches them; the mock keeps
  // the output quiet.
  vi.spyOn(console, 'error').mockReturnValue();
  setUserLoginData({ token: 't', userId: 3 } as never);
  const page = (
    <PageErrorBoundary>
      <ShelfForm />
    </PageErrorBoundary>
  );
  const { unmount } = render(page);
  await userEvent.type(screen.getByLabelText('Name'), 'Top');
  await userEvent.click(screen.getByText('Break'));
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByLabelText('Name')).toHaveValue('Top');

  await userEvent.click(screen.getByText('Discard'));
  // A fresh mount shows whether Discard gave up the stored draft as well as the text on screen.
  unmount();
  render(page);
  expect(screen.getByLabelText('Name')).toHaveValue('');
});

it('opens a form again that breaks each time over what was left in it', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  setUserLoginData({ token: 't', userId: 3 } as never);
  // This draft brings the name 'Torn' back, so the form throws in its first render, before anyone
  // can correct it.
  shelves.kept?.keep('new 1', { draft: { name: { now: 'Torn', known: [''] } } });
  const view = (isOpen: boolean) => <PageErrorBoundary>{isOpen && <ShelfForm />}</PageErrorBoundary>;
  // The boundary mounts without the form first, so the throw comes in an update, where
  // componentDidUpdate runs and calls noteBrokenPage.
  const { rerender } = render(view(false));
  rerender(view(true));
  // The first try still breaks over the draft, which is why the button is there for a second;
  // after that the form opens empty.
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByLabelText('Name')).toHaveValue('');
});
