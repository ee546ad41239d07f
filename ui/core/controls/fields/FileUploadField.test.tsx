/*
 * Checks the default limits of the upload: exactly 2 MB passes, one byte more is refused, and a
 * file that is wrong in both ways is refused for its type, which is looked at first.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { showErrorToast } from '@/core/feedback/toasts';
import { FileUploadField } from './FileUploadField';

vi.mock('@/core/feedback/toasts');

const MB = 1024 * 1024;

it.each([
  ['image/png', 2 * MB, undefined],
  ['image/png', 2 * MB + 1, 'Maximum file size is 2 MB'],
  ['image/gif', 2 * MB + 1, 'Only PNG, JPEG files are allowed.'],
])('%s of %i bytes', async (type, size, refusal) => {
  const onFileSelect = vi.fn();
  render(<FileUploadField onFileSelect={onFileSelect} />);
  const file = new File([new Uint8Array(size)], 'logo', { type });
  // By default user-event drops files that `accept` rules out, and the GIF would never reach the
  // component's own check.
  await userEvent.setup({ applyAccept: false }).upload(screen.getByLabelText('Upload Company Logo'), file);
  expect(onFileSelect).toHaveBeenCalledTimes(refusal ? 0 : 1);
  if (refusal) expect(showErrorToast).toHaveBeenLastCalledWith(refusal);
});
