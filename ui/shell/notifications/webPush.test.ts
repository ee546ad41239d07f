/*
 * Checks that dropping a push registration never holds up the sign-out, whatever the server or the
 * browser answers in these cases, and that keys are decoded to the right bytes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { dropWebPushSubscription } from './notificationService';
import { keyBytes, unregisterWebPush } from './webPush';

vi.mock('./notificationService');

const subscription = { endpoint: 'https://push.example/1', unsubscribe: vi.fn(() => Promise.resolve(true)) };
/**
 * Both globals must exist, or `unregisterWebPush` returns at once and tests nothing.
 * `configurable` lets `afterEach` delete the property again.
 */
const inBrowser = (getRegistration: () => Promise<unknown>) => {
  vi.stubGlobal('PushManager', class {});
  Object.defineProperty(navigator, 'serviceWorker', { configurable: true, value: { getRegistration } });
};

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  delete (navigator as { serviceWorker?: unknown }).serviceWorker;
});

// The server's refusal and the browser's unsubscribing are settled independently, so the second
// must happen although the first rejects.
test('drops the browser’s half although the server refuses', async () => {
  vi.mocked(dropWebPushSubscription).mockRejectedValue(new Error('500'));
  inBrowser(async () => ({ pushManager: { getSubscription: async () => subscription } }));
  await unregisterWebPush();
  expect(dropWebPushSubscription).toHaveBeenCalledWith(subscription.endpoint);
  expect(subscription.unsubscribe).toHaveBeenCalled();
});

test.each([
  ['nothing is registered', async () => undefined],
  ['the browser refuses to tell', () => Promise.reject(new DOMException('no', 'SecurityError'))],
])('lets the sign-out go on when %s', async (_name, getRegistration) => {
  inBrowser(getRegistration);
  await expect(unregisterWebPush()).resolves.toBeUndefined();
});

// Six characters are padded to eight and become '+/8/Pg=='. The first four give fb, ff and 3f, and
// 'Pg==' gives the single byte 3e.
test('reads a key of the URL-safe alphabet without padding', () => {
  expect([...keyBytes('-_8_Pg')]).toEqual([0xfb, 0xff, 0x3f, 0x3e]);
});
