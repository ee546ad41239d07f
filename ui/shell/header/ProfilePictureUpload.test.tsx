/*
 * Exercises the picture dialog with its upload service and toasts mocked. One test walks through
 * the checks on the chosen file and ends with a successful save; the table below it covers the
 * answers that must leave the dialog waiting. The show helper renders a fresh dialog and returns
 * the actions the tests share.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, test, vi } from 'vitest';
import { AddProfilePic } from '@/core/api/userService';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { ProfilePictureUpload } from './ProfilePictureUpload';

vi.mock('@/core/api/userService');
vi.mock('@/core/feedback/toasts');

const MB = 1024 * 1024;
/**
 * The content is a single byte and the reported size is overridden, so the limit can be tested
 * without allocating 50 MB.
 */
function fileOf(name: string, type: string, size = 10): File {
  const file = new File(['x'], name, { type });
  Object.defineProperty(file, 'size', { value: size });
  return file;
}

function show() {
  const onSuccess = vi.fn();
  render(<ProfilePictureUpload onClose={vi.fn()} onSuccess={onSuccess} />);
  // With applyAccept on, user-event would drop the PDF because of the input's accept attribute,
  // and the component's own type check would never run.
  const user = userEvent.setup({ applyAccept: false });
  const choose = (file: File) => user.upload(screen.getByLabelText('Profile Picture'), file);
  const save = () => user.click(screen.getByRole('button', { name: 'Save' }));
  return { onSuccess, choose, save, user };
}

// Call records are shared by the tests in the file; clearing them keeps an onSuccess or toast
// assertion from seeing earlier calls.
beforeEach(() => vi.clearAllMocks());

test('keeps the picture chosen before a refused one', async () => {
  const { choose, save, onSuccess } = show();
  await save();
  expect(showWarningToast).toHaveBeenLastCalledWith('Please select an image to upload');

  // Exactly 50 MB is still accepted; one byte more, two steps below, is refused.
  await choose(fileOf('me.png', 'image/png', 50 * MB));
  await choose(fileOf('cv.pdf', 'application/pdf'));
  expect(showWarningToast).toHaveBeenLastCalledWith('Please select an image file');
  await choose(fileOf('huge.png', 'image/png', 50 * MB + 1));
  expect(showWarningToast).toHaveBeenLastCalledWith('Image size should be less than 50 MB');

  vi.mocked(AddProfilePic).mockResolvedValue({
    data: { success: true, profileUrl: 'https://x/me' },
  } as never);
  await save();
  const [form] = vi.mocked(AddProfilePic).mock.calls[0]!;
  // Two refused files came after me.png, and neither may have replaced it.
  expect((form.get('file') as File).name).toBe('me.png');
  expect(onSuccess).toHaveBeenCalledWith('https://x/me');
});

test.each([
  ['a refusal', () => Promise.resolve({ data: { success: false } }), 'Failed to update profile picture'],
  ['no reply', () => Promise.resolve(undefined), 'Failed to update profile picture'],
  [
    'a failure',
    () => Promise.reject(new Error('lost')),
    'An error occurred while uploading the profile picture',
  ],
])('stays open after %s', async (_name, answer, message) => {
  // Keeps what the failing case may write to console.error out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.mocked(AddProfilePic).mockImplementation(answer as never);
  const { choose, save, onSuccess } = show();
  await choose(fileOf('me.png', 'image/png'));
  await save();
  expect(showErrorToast).toHaveBeenCalledWith(message);
  expect(onSuccess).not.toHaveBeenCalled();
});
