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
  if (isBroken) throw new Error('broken');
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
