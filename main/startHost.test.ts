/*
 * Starts the host on the test platform and follows its main window through closings, restarts and
 * crashes. No session channel is asked, so the session path is never touched.
 */
import { expect, it } from 'vitest';
import { IPC } from './platform/ipcChannels';
import { TestPlatform } from './platform/testPlatform';
import { startHost } from './startHost';

it('opens a new window when it is started again while the old one still closes', () => {
  const platform = new TestPlatform();
  const host = startHost(platform, '/none/session.bin');
  const [first] = platform.windows;
  platform.ask(IPC.activityConfigure, { enabled: true }, first!);
  host.reactivate();
  expect(first!.focused).toBe(1);

  first!.close();
  host.reactivate();
  expect(platform.windows).toHaveLength(1);
  // Until this message the first window is still closing, and the second start is only remembered.
  platform.tell(IPC.activityClosingDone);
  expect(platform.windows.map(({ closed }) => closed)).toEqual([true, false]);

  platform.windows[1]!.close();
  expect(platform.windows).toHaveLength(2);
});

it('opens its window again when the engine crashes, unless it always does', () => {
  const platform = new TestPlatform();
  startHost(platform, '/none/session.bin');
  for (let crash = 1; crash <= 5; crash++) {
    const window = platform.windows.at(-1)!;
    window.hasCrashed = true;
    window.close();
  }
  // Three crashes each bring a new window, the fourth doesn't; the fifth round meets a window
  // already closed.
  expect(platform.windows.map(({ closed }) => closed)).toEqual([true, true, true, true]);
});
