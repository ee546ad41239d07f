import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { ClientSheetImport } from './ClientSheetImport';

vi.mock('@/core/feedback/toasts');

it('checks a file first, names the refused rows and closes once all are in', async () => {
  const upload = vi.fn();
  const closeModal = vi.fn();
  // Queues the answer for one upload only, so it must be called before the button press that uses
  // it. The body is spread last and may replace the empty error list.
  const reply = (body: object) =>
    upload.mockResolvedValueOnce({ data: { success: true, errors: [], ...body } });
  render(
    <ClientSheetImport
      description="Log-ins"
      templateFileName="T.xlsx"
      downloadTemplate={() => Promise.reject(new Error('gone'))}
      upload={upload}
      closeModal={closeModal}
    />,
  );
  const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
  await press('Download the template');
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Unable to download the template'));

  await userEvent.upload(screen.getByLabelText('File'), new File(['x'], 'logins.xlsx'));
  // Used for the check and for the first import alike; its two rows give the "2 with errors"
  // expected below.
  const errors = [
    { row: 4, message: 'No such client.' },
    { row: 9, message: 'No password.' },
  ];
  reply({ dryRun: true, valid: 3, skipped: 1, errors });
  await press('Validate only');
  expect(await screen.findByRole('status')).toHaveTextContent(
    '3 row(s) are ready to import, 1 skipped (already exist), 2 with errors',
  );
  expect(screen.getByRole('row', { name: '9 No password.' })).toBeVisible();
  // The second argument is the dry-run flag: true here, as the button pressed only validates.
  expect(upload).toHaveBeenLastCalledWith(expect.any(FormData), true);
  expect(showSuccessToast).not.toHaveBeenCalled();

  // Three rows went in but two were refused: success is announced, yet the dialog stays so that
  // the refused rows can be read.
  reply({ created: 3, errors });
  await press('Upload & Import');
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalledWith('Imported: 3'));
  expect(closeModal).not.toHaveBeenCalled();

  // No row is refused this time, but a column went unread, which is enough by itself to keep the
  // dialog open.
  reply({ created: 2, unreadColumns: ['GST No'] });
  await press('Upload & Import');
  expect(await screen.findByText('These columns were not imported: GST No')).toBeVisible();
  expect(closeModal).not.toHaveBeenCalled();

  reply({ created: 2 });
  await press('Upload & Import');
  await waitFor(() => expect(closeModal).toHaveBeenCalled());
});

it('closes no dialog that was opened after its own', async () => {
  // Does nothing until the upload is called; the promise made there puts its own resolve function
  // here, so the test chooses when the answer comes.
  let answer: (reply: never) => void = () => undefined;
  const closeModal = vi.fn();
  const { unmount } = render(
    <ClientSheetImport
      description="Log-ins"
      templateFileName="T.xlsx"
      downloadTemplate={vi.fn()}
      upload={() => new Promise<never>((resolve) => (answer = resolve))}
      closeModal={closeModal}
    />,
  );
  await userEvent.upload(screen.getByLabelText('File'), new File(['x'], 'logins.xlsx'));
  await userEvent.click(screen.getByRole('button', { name: 'Upload & Import' }));
  // The upload is still pending at this point, as its promise has not been resolved.
  unmount();
  // Drops calls recorded earlier, so the toast expected below can only stem from the late answer.
  vi.mocked(showSuccessToast).mockClear();
  // Waiting inside act lets the code behind the awaited upload run before the expectations are
  // checked.
  await act(async () => answer({ data: { success: true, created: 2 } } as never));
  expect(showSuccessToast).toHaveBeenCalled();
  expect(closeModal).not.toHaveBeenCalled();
});
