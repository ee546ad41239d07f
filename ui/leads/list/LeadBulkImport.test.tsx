/*
 * Drives the import dialog through its file field and its button, with the upload and the toasts
 * mocked. Covered are a press without a file, a full import, one with rows left out, and refusals
 * of several shapes. Each test sets the server's answer and then looks at the toasts, the table
 * and the two callbacks.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { importLeads } from '@/core/files/upload';
import { LeadBulkImport } from './LeadBulkImport';

vi.mock('@/core/files/upload');
vi.mock('@/core/feedback/toasts');

const fetchLeads = vi.fn();
const closeModal = vi.fn();
const upload = () => fireEvent.click(screen.getByRole('button', { name: 'Upload & Import Leads' }));

beforeEach(async () => {
  // Calls and answers of the test before are dropped, as the tests count calls and compare whole
  // lists of toasts.
  vi.resetAllMocks();
  render(<LeadBulkImport fetchLeads={fetchLeads} closeModal={closeModal} />);
});
const choose = () => userEvent.upload(screen.getByLabelText('File'), new File(['x'], 'leads.xlsx'));

it('asks for a file, sends it once and closes when every row was taken', async () => {
  // No file is chosen yet, so this press may only warn.
  upload();
  expect(showWarningToast).toHaveBeenCalledWith('Please upload the lead spreadsheet');
  await choose();
  vi.mocked(importLeads).mockResolvedValue({ data: { success: true } } as never);
  upload();
  // Pressed again before the first answer has come; importLeads must still be called just once.
  upload();
  await waitFor(() => expect(closeModal).toHaveBeenCalled());
  expect(importLeads).toHaveBeenCalledTimes(1);
  expect(fetchLeads).toHaveBeenCalled();
});

it('stays open and lists the rows that were left out', async () => {
  await choose();
  const errors = ['Row 12: The name is missing.', 'The sheet has two headings.'];
  vi.mocked(importLeads).mockResolvedValue({ data: { success: true, errors } } as never);
  upload();
  const cells = (await screen.findAllByRole('cell')).map(({ textContent }) => textContent);
  // A leading 'Row 12: ' becomes the first cell of its line; a text without a row leaves that cell
  // empty.
  expect(cells).toEqual(['12', 'The name is missing.', '', 'The sheet has two headings.']);
  expect(showSuccessToast).toHaveBeenCalled();
  expect(fetchLeads).toHaveBeenCalled();
  expect(closeModal).not.toHaveBeenCalled();
  // Sent again, the same file would be told as imported, and nothing done.
  expect(screen.getByLabelText<HTMLInputElement>('File').value).toBe('');
});

// A filled list wins over the message. An empty list, or errors that are no array, give way to it,
// and a refusal without a body gets the dialog's own text.
it.each([
  ['each reason', { errors: ['One', 'Two'], message: 'No' }, ['One', 'Two']],
  ['the message', { errors: [], message: 'No' }, ['No']],
  ['the message instead of other shapes', { errors: { name: ['x'] }, message: 'No' }, ['No']],
  ['a text of its own', undefined, ['Failed, please try again']],
])('shows %s of a refusal', async (_case, data, texts) => {
  await choose();
  vi.mocked(importLeads).mockRejectedValue(
    new AxiosError('refused', undefined, undefined, undefined, { data } as never),
  );
  upload();
  // All toasts are compared in order, so one too many fails as well.
  await waitFor(() => expect(vi.mocked(showErrorToast).mock.calls.flat()).toEqual(texts));
  expect(fetchLeads).not.toHaveBeenCalled();
});
