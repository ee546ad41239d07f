/*
 * Plays one user's visit to the upload panel from start to end: a press without a file, a refused
 * file, then the same file accepted. The service and the toasts are mocked, while the hooks for
 * the chosen file and for single runs are the real ones. The steps build on each other, because
 * call counts add up and the file chosen once is used twice.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getTaskBulkUploads, saveTaskBulkUpload } from './taskBulkUploadService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { TaskBulkUpload } from './TaskBulkUpload';

// saveTaskBulkUpload has no answer of its own, so each press that should send needs its reply
// queued beforehand.
vi.mock('./taskBulkUploadService', () => ({
  getTaskBulkUploads: vi.fn(async () => ({ data: [{ id: 1, fileName: 'march.xlsx' }] })),
  saveTaskBulkUpload: vi.fn(),
}));
vi.mock('@/core/feedback/toasts');

it('keeps a refused file, sends it once at a time and asks for a new one when it is taken', async () => {
  const onImported = vi.fn();
  render(<TaskBulkUpload onImported={onImported} />);
  expect(await screen.findByText('march.xlsx')).toBeInTheDocument();
  const save = screen.getByRole('button', { name: 'Save & Generate' });
  fireEvent.click(save);
  expect(showWarningToast).toHaveBeenCalledWith('Please select a file to upload.');
  expect(saveTaskBulkUpload).not.toHaveBeenCalled();

  const field = screen.getByLabelText<HTMLInputElement>('File');
  // The field is disabled during an upload, and user-event does not put files into a disabled
  // input.
  await waitFor(() => expect(field).toBeEnabled());
  await userEvent.upload(field, new File(['x'], 'april.xlsx'));
  // The reply carries no errorMessage, so the toast expected below has to come from the fallback
  // text.
  vi.mocked(saveTaskBulkUpload).mockResolvedValueOnce({ data: { success: false } } as never);
  fireEvent.click(save);
  // Pressed again while the first request is under way; the count of one below shows that this
  // press sends nothing.
  fireEvent.click(save);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Failed, please try again'));
  expect(saveTaskBulkUpload).toHaveBeenCalledTimes(1);

  vi.mocked(saveTaskBulkUpload).mockResolvedValueOnce({ data: { success: true } } as never);
  // The button stays disabled until the refused run has ended, and a click on it before that would
  // be lost.
  await waitFor(() => expect(save).toBeEnabled());
  fireEvent.click(save);
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalled());
  // No file was chosen again, so finding april.xlsx in the second form shows that the refusal left
  // the choice in place.
  const sent = vi.mocked(saveTaskBulkUpload).mock.lastCall?.[0].get('file') as File;
  expect(sent.name).toBe('april.xlsx');
  // One read when the panel opens and one after the accepted upload; the refusal adds none.
  await waitFor(() => expect(getTaskBulkUploads).toHaveBeenCalledTimes(2));
  expect(field.files).toHaveLength(0);
  expect(onImported).toHaveBeenCalledTimes(1);
});
