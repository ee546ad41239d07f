import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { begunForms, useBegunValues } from '@/core/records/useBegunForm';
import { setUserLoginData } from '@/core/session/loginStore';
import { PageErrorBoundary } from './PageErrorBoundary';

vi.mock('@/core/feedback/toasts');

const forms = begunForms<{ name: string }>('shelves');

function ShelfForm() {
  const { values, change } = useBegunValues({ forms }, () => ({ name: '' }));
  const [isBroken, setBroken] = useState(false);
  if (isBroken || values.name === 'Torn') throw new Error('broken');
  return (
    <>
      <input aria-label="Name" name="name" value={values.name} onChange={change} />
      <button onClick={() => setBroken(true)}>Break</button>
    </>
  );
}

it('gives back what was typed in a page that broke, and not what its user has closed', async () => {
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

  unmount();
  render(page);
  expect(screen.getByLabelText('Name')).toHaveValue('');
});

it('opens a form again that breaks each time over what was left in it', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  setUserLoginData({ token: 't', userId: 3 } as never);
  forms.keep('new 1', { now: { name: 'Torn' }, from: { name: '' } });
  const view = (isOpen: boolean) => <PageErrorBoundary>{isOpen && <ShelfForm />}</PageErrorBoundary>;
  const { rerender } = render(view(false));
  rerender(view(true));
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByLabelText('Name')).toHaveValue('');
});
