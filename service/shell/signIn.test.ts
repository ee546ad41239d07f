// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

// Both changes to Other2026 send the same old password, so the second one stands for a client that
// repeats a request whose answer it never saw.
it('takes a new password once more when its first answer got lost, and never without the current one', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn(sampleLogins.user.userName);
  const change = async (currentPassword: string, newPassword: string) =>
    (
      await ask(
        'PUT',
        'user/changepassword',
        { currentPassword, newPassword, confirmPassword: newPassword },
        token,
      )
    ).body.success;
  expect(await change('Guess2026', 'Other2026')).toBe(false);
  expect(await change(samplePassword(), 'Other2026')).toBe(true);
  expect(await change(samplePassword(), 'Other2026')).toBe(true);
  // The stored hash now belongs to Other2026, so neither the old password nor Third2026 matches
  // it.
  expect(await change(samplePassword(), 'Third2026')).toBe(false);
});
