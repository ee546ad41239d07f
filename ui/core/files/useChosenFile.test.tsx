/*
 * Checks how the chosen-file handling behaves behind an upload button, with the toasts mocked and
 * `send` a spy. One test walks a single form through its states in order: an unreadable file, a
 * readable one, then a stored import. Each press relies on what the one before left in the field.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { showWarningToast } from '../feedback/toasts';
import { FileImport } from './FileImport';

vi.mock('../feedback/toasts');

it('asks for a sheet to be chosen again that was corrected since, and then sends it', async () => {
  const send = vi.fn().mockResolvedValue(undefined);
  render(
    <FileImport limit="" noFileText="No file" actions={[{ label: 'Upload', send }]}>
      Clients
    </FileImport>,
  );
  const press = () => userEvent.click(screen.getByRole('button', { name: 'Upload' }));
  const field = screen.getByLabelText<HTMLInputElement>('File');
  const sheet = new File(['x'], 'clients.xlsx');
  const changed = new DOMException('Changed on the disk.', 'NotReadableError');
  // The readability check reads the first byte through `slice`, so rejecting here is enough. It
  // must be a DOMException: another error counts as readable, and the file would be sent.
  sheet.slice = () => ({ arrayBuffer: () => Promise.reject(changed) }) as unknown as Blob;
  await userEvent.upload(field, sheet);
  await press();
  expect(showWarningToast).toHaveBeenLastCalledWith(expect.stringContaining('choose it again'));
  expect(send).not.toHaveBeenCalled();
  expect(field).toHaveFocus();
  await userEvent.upload(field, new File(['y'], 'clients.xlsx'));
  await press();
  expect(send).toHaveBeenCalledOnce();

  // The undefined result before this left the file chosen, so this press sends it again. After a
  // stored result the last press sends nothing, and the count stays at 2.
  send.mockResolvedValue({ faults: [], isStored: true, unreadColumns: ['GST No'] });
  await press();
  expect(await screen.findByText('These columns were not imported: GST No')).toBeVisible();
  await press();
  expect(send).toHaveBeenCalledTimes(2);
});
