/*
 * Drives the e-mail dialog through its buttons, with the services, toasts and the confirmation
 * replaced. Each test begins with the dialog already open, and attach() adds a document by way of
 * the upload dialog. The tests cover double clicks, documents that fail to be stored or deleted,
 * and what the next e-mail takes over from the last.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { SaveTaskMessages } from './clientMessageService';
import { deleteAttachment, getTaskAttachment, saveAttachment } from '@/core/api/taskAttachmentService';
import { showErrorToast } from '@/core/feedback/toasts';
import { EmailPopup } from './EmailPopup';

vi.mock('./clientMessageService');
vi.mock('@/core/api/taskAttachmentService');
vi.mock('@/core/feedback/toasts');
// Answers yes to whatever asks for confirmation, so no test has to click through it.
vi.mock('@/core/feedback/dialogs', () => ({ confirmDialog: async () => true }));

/**
 * The never type fits whatever a mocked service returns, so a reply needs only the fields that
 * matter to the test.
 */
const reply = <T,>(data: T) => ({ status: 200, data }) as never;
const onEmailSent = vi.fn();
/**
 * With the upload dialog open there are two of them: the e-mail's comes first, the upload's last.
 */
const saveButtons = () => screen.getAllByRole('button', { name: 'Save' });

beforeEach(async () => {
  vi.clearAllMocks();
  vi.mocked(saveAttachment).mockResolvedValue(reply({ success: true, model: { id: 9 } }));
  // Gives the stored document 9 its address, which is what the e-mail later carries.
  vi.mocked(getTaskAttachment).mockResolvedValue(reply({ model: { id: 9, fileUrl: 'https://files.in/9' } }));
  render(<EmailPopup taskId={5} clientId={3} taskTitle="GSTR-3B" onEmailSent={onEmailSent} />);
  await userEvent.click(screen.getByRole('button', { name: 'Send Email' }));
});

async function attach() {
  await userEvent.click(screen.getByTitle('Attach Documents'));
  await userEvent.upload(screen.getByLabelText('Document'), new File(['x'], 'a.pdf'));
  await userEvent.click(saveButtons().at(-1)!);
}

it('sends one e-mail with its documents, however often it is asked to', async () => {
  await attach();
  await screen.findByText('Attachment 1');
  // Holds the resolver of the pending reply, so that the sending is still under way when the
  // second click comes.
  let finish = (_: never) => {};
  vi.mocked(SaveTaskMessages).mockReturnValue(new Promise((resolve) => (finish = resolve as typeof finish)));
  await userEvent.dblClick(saveButtons()[0]!);
  finish(reply({ success: true }));
  await waitFor(() => expect(onEmailSent).toHaveBeenCalledOnce());
  // Comparing the whole list of calls also proves that there was just one. The second argument is
  // the request id, which differs from run to run.
  expect(vi.mocked(SaveTaskMessages).mock.calls).toEqual([
    [
      { title: 'GSTR-3B', body: '', clienId: 3, taskId: 5, attachmentUrls: ['https://files.in/9'] },
      expect.any(String),
    ],
  ]);
});

it('says when a stored document has no address, instead of promising it', async () => {
  // Overrides the reply from beforeEach: the document is stored, but without a fileUrl.
  vi.mocked(getTaskAttachment).mockResolvedValue(reply({ model: { id: 9 } }));
  await attach();
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Failed, please try again'));
  expect(screen.queryByText('Attachment 1')).toBeNull();
});

it('keeps a document whose deletion was refused', async () => {
  await attach();
  // The refusal comes with status 200, so it is the success field that has to decide.
  vi.mocked(deleteAttachment).mockResolvedValue(reply({ success: false }));
  await userEvent.click(await screen.findByTitle('Delete Attachment'));
  expect(showErrorToast).toHaveBeenCalledWith('Failed to delete the attachment');
  expect(screen.getByText('Attachment 1')).toBeInTheDocument();
});

it('starts the next e-mail as the last one that was sent, and sends it once more', async () => {
  vi.mocked(SaveTaskMessages).mockResolvedValue(reply({ success: true }));
  const subject = () => screen.getByLabelText('Subject');
  const open = () => userEvent.click(screen.getByRole('button', { name: 'Send Email' }));
  await attach();
  await screen.findByText('Attachment 1');
  await userEvent.clear(subject());
  await userEvent.type(subject(), 'Papers for March');
  const body = screen.getByRole('textbox', { name: 'Email Body' });
  // The editor is an editable element without a value, so its content is set directly and the
  // input event is fired by hand to report it.
  body.innerHTML = 'Please send them';
  fireEvent.input(body);
  // The first round sends what was typed, the second what the reopened dialog holds, without a
  // change.
  for (const _ of ['first', 'again']) {
    await userEvent.click(saveButtons()[0]!);
    // getByLabelText throws when the field is gone, so this waits for the dialog to close.
    await waitFor(() => expect(subject).toThrow());
    await open();
    expect(subject()).toHaveValue('Papers for March');
    expect(screen.getByRole('textbox', { name: 'Email Body' })).toHaveTextContent('Please send them');
    expect(screen.getByText('Attachment 1')).toBeInTheDocument();
  }
  const [first, again] = vi.mocked(SaveTaskMessages).mock.calls;
  // Same content but a new request id: a second e-mail that is wanted must not look like a repeat
  // of the first.
  expect(again![0]).toEqual(first![0]);
  expect(again![1]).not.toBe(first![1]);

  // Closing without sending drops the documents, while the text of the last sent e-mail stays.
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  await open();
  expect(subject()).toHaveValue('Papers for March');
  expect(screen.queryByText('Attachment 1')).toBeNull();
});
