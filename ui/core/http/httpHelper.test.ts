/*
 * Runs the HTTP helper against a server played by msw, so that real requests and replies pass
 * through it. The tests cover the renewal of an expired token, the reading and sending of bodies,
 * and what the user is told or the log receives when a call fails. They share the stored login,
 * the refresh counter and the refresh reply, which are set anew before each test, while handlers
 * added by a test are dropped after it.
 */
import { http, HttpResponse } from 'msw';
import { setupServer } from 'msw/node';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  clearUserLoginData,
  getUserLoginData,
  setUserLoginData,
  type LoginRecord,
} from '../session/loginStore';
import { apiURLs } from '../settings';
import { showErrorToast } from '../feedback/toasts';
import { assignToken, httpHelper, login } from './httpHelper';
import { unreadOrGone } from './isGone';
import { showErrorMessages } from './showErrorMessages';

vi.mock('../feedback/toasts', () => ({ showErrorToast: vi.fn() }));

const at = (path: string) => `${apiURLs.BaseUrl}/${path}`;
const record: LoginRecord = {
  token: 'old',
  refreshToken: 'r1',
  userName: 'meera',
  userId: 7,
  companyId: 3,
  fullName: 'Meera',
};
const bearer = (request: Request) => request.headers.get('authorization')?.replace('Bearer ', '') ?? '';
const refused = () => new HttpResponse(null, { status: 401 });

/**
 * A test replaces refreshReply to refuse the renewal, break it or hold it back; the counter shows
 * how many renewals reached the server.
 */
let refreshes = 0;
let refreshReply: () => Response | Promise<Response>;
/**
 * Tasks are given only for the token "new". The login that each test starts with holds "old", so
 * its first read gets a 401 and has to go through the refresh.
 */
const server = setupServer(
  http.post(at('user/refresh-token'), () => {
    refreshes++;
    return refreshReply();
  }),
  http.get(at('tasks'), ({ request }) => (bearer(request) === 'new' ? HttpResponse.json([1]) : refused())),
);

// A request to an address without a handler fails, so a mistyped path can't pass for a lost
// answer.
beforeAll(() => server.listen({ onUnhandledRequest: 'error' }));
afterAll(() => server.close());
beforeEach(() => {
  refreshes = 0;
  refreshReply = () => HttpResponse.json({ token: 'new', refreshToken: 'r2' });
  // Starts away from the login page, otherwise the move there on signing out would not show.
  window.location.hash = '#/board';
  setUserLoginData(record);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => {
  server.resetHandlers();
  vi.clearAllMocks();
});

it('reads a long reply in any script', async () => {
  // Of one and three bytes in turn: wherever the reply is cut, it is inside a letter sooner or later.
  const names = Array.from({ length: 9_000 }, (_, i) => `${'a'.repeat(i % 3)}தமிழ் வணிகம்`);
  server.use(http.get(at('clients'), () => HttpResponse.json(names)));
  setUserLoginData({ ...record, token: 'new' });
  expect((await httpHelper.get('clients'))?.data).toEqual(names);
});

describe('an expired token', () => {
  it('is renewed once for a flood of requests, also after several sign-ins in one window', async () => {
    assignToken();
    assignToken();
    // All 40 go out with the old token and may be refused, yet one refresh serves them. The user's
    // other fields must outlast it, as the refresh reply brings nothing but the two tokens.
    const replies = await Promise.all(Array.from({ length: 40 }, () => httpHelper.get('tasks')));
    expect(replies.every((reply) => reply?.status === 200)).toBe(true);
    expect(refreshes).toBe(1);
    expect(getUserLoginData()).toEqual({ ...record, token: 'new', refreshToken: 'r2' });
  });

  it('signs out when the refresh is refused, and stays signed in when it could not be tried', async () => {
    // A 500 says nothing about the refresh token, so the login stays and a later call may try
    // again. Only the 401 below ends the session.
    refreshReply = () => new HttpResponse(null, { status: 500 });
    expect(await httpHelper.get('tasks')).toBeUndefined();
    expect(getUserLoginData()).toEqual(record);
    refreshReply = refused;
    expect(await httpHelper.get('tasks')).toBeUndefined();
    expect(getUserLoginData()).toBeUndefined();
    expect(window.location.hash).toBe('#/login');
    expect(showErrorToast).not.toHaveBeenCalled();
  });

  it('brings nobody back who signed out while the refresh ran', async () => {
    let answer: ((reply: Response) => void) | undefined;
    refreshReply = () => new Promise<Response>((resolve) => (answer = resolve));
    const call = httpHelper.get('tasks');
    // Waits until the refresh has reached the server; signing out earlier would test another path.
    await vi.waitFor(() => expect(answer).toBeDefined());
    clearUserLoginData();
    // The renewal succeeds after the sign-out. Storing its tokens now would sign the user in
    // again.
    answer?.(HttpResponse.json({ token: 'new', refreshToken: 'r2' }));
    expect(await call).toBeUndefined();
    expect(getUserLoginData()).toBeUndefined();
  });

  it('never sends a request of the former user for the one who signed in since, nor signs that one out', async () => {
    let answer: ((reply: Response) => void) | undefined;
    // Here the read itself is held back, not the refresh: its 401 arrives when the stored login
    // already belongs to user 8. A refresh would then spend that user's token on a request that
    // was not theirs.
    server.use(http.get(at('tasks'), () => new Promise<Response>((resolve) => (answer = resolve))));
    const call = httpHelper.get('tasks');
    await vi.waitFor(() => expect(answer).toBeDefined());
    const next = { ...record, userId: 8, token: 'next', refreshToken: 'n1' };
    setUserLoginData(next);
    answer?.(refused());
    expect(await call).toBeUndefined();
    expect(refreshes).toBe(0);
    expect(getUserLoginData()).toEqual(next);
  });
});

// JSON.parse fails on a leading byte order mark, so it has to go before parsing. Text that isn't
// JSON comes back as it stands.
it.each([
  ['\uFEFF{"name":"அருண்"}', { name: 'அருண்' }],
  ['[1]', [1]],
  ['Saved', 'Saved'],
  ['', ''],
])('reads the reply %j', async (body, data) => {
  server.use(http.get(at('any'), () => new HttpResponse(body)));
  expect((await httpHelper.get('any'))?.data).toEqual(data);
});

it('reads null as missing, and sends a record back with the nulls that it came with', async () => {
  const client = { id: 1, name: 'Asha', note: null, groups: null, tags: null, owner: { id: 2, phone: null } };
  let stored: unknown;
  server.use(
    http.get(at('clients'), () => HttpResponse.json([client])),
    http.put(at('clients'), async ({ request }) => {
      stored = await request.json();
      return HttpResponse.json({});
    }),
  );
  const [read] = (await httpHelper.get<(typeof client)[]>('clients'))!.data;
  // A default in destructuring applies to undefined but not to null, so groups would be null here
  // if the reply were passed on as it came.
  const { note, groups = [] } = read!;
  expect([note, groups, read!.owner.phone ?? 'none']).toEqual([undefined, [], 'none']);
  // The spread also copies the symbol under which the names of the null fields are kept. So groups
  // and tags go back as null, and the phone inside owner by its own list. The note has a value now
  // and keeps it, while mobile never came as null and drops out of the JSON.
  await httpHelper.put('clients', { ...read, note: 'Call her', mobile: undefined });
  expect(stored).toEqual({ ...client, note: 'Call her' });
});

it('reads an empty page whose list is null', async () => {
  // "items" is one of the names that stand for lists, so its null becomes an empty list and not a
  // missing value.
  server.use(http.get(at('tasks'), () => HttpResponse.json({ items: null, totalCount: 0 })));
  expect((await httpHelper.get('tasks'))?.data).toMatchObject({ items: [], totalCount: 0 });
});

it('takes a record that is gone already for deleted, but not what was to go with a lost parent', async () => {
  server.use(
    http.delete(at('*'), () => HttpResponse.json({ success: false, error: 'Not found' }, { status: 404 })),
  );
  expect((await httpHelper.delete('tasks?id=5'))?.data).toEqual({ success: true });
  // The 404 may mean that run log 5 is gone, which tells nothing about its tasks, so this must not
  // count as done.
  expect(await httpHelper.delete('TaskSchedules/RunLogs/5/Tasks')).toBeUndefined();
});

it('lets the browser keep no reply that holds passwords, whatever the server says', async () => {
  const kept: Record<string, string> = {};
  server.use(
    http.get(at(':what'), ({ request, params }) => {
      // The cache mode is taken from the request as it arrives. The replies are alike, so the
      // difference comes from the address alone.
      kept[String(params.what)] = request.cache;
      return HttpResponse.json([]);
    }),
  );
  await httpHelper.get('ClientCredentialManager?clientId=3');
  await httpHelper.get('projects');
  expect(kept).toEqual({ ClientCredentialManager: 'no-store', projects: 'default' });
});

describe('a failure', () => {
  const failing = (status: number, body: object) =>
    server.use(http.post(at('tasks'), () => HttpResponse.json(body, { status })));

  it('shows the first message of each field, or the missing right, or nothing', async () => {
    // Two fields give two messages; the second one of title, "x", is left out.
    failing(400, { errors: { title: ['Title is required', 'x'], client: ['Choose a client'] } });
    await httpHelper.post('tasks', {});
    expect(vi.mocked(showErrorToast).mock.calls.flat()).toEqual(['Title is required', 'Choose a client']);
    vi.clearAllMocks();
    // With a 403 the message about the missing right takes the place of the field errors in the
    // body.
    failing(403, { errors: { title: ['x'] } });
    await httpHelper.post('tasks', {});
    expect(showErrorToast).toHaveBeenCalledExactlyOnceWith(
      'You do not have permission to perform this action.',
    );
  });

  it('is not told twice: its own reasons stand for the general message of the screen', async () => {
    failing(400, { errors: { name: ['Name is required'] } });
    await httpHelper.post('tasks', {});
    // Called right after the failure, so the general message is held back. Once a timer has run,
    // the same call is about something new and shows its text.
    showErrorMessages(undefined, 'Failed to save.');
    expect(showErrorToast).toHaveBeenCalledExactlyOnceWith('Name is required');
    await new Promise((resolve) => setTimeout(resolve));
    showErrorMessages(undefined, 'Failed to save.');
    expect(showErrorToast).toHaveBeenLastCalledWith('Failed to save.');
  });

  it.each([
    [404, 'The record is gone'],
    [403, 'You do not have permission to perform this action.'],
  ])('of a save that could not read its record tells why (%i), and no more', async (status, reason) => {
    server.use(http.get(at('Roles/5'), () => new HttpResponse(null, { status })));
    // The failed read returns no reply, so the save asks unreadOrGone for the reason under the
    // same address. However the two calls share the telling, the user sees one toast.
    await httpHelper.get('Roles/5');
    showErrorMessages(
      (await unreadOrGone('Roles/5', 'The record is gone')).data.errorMessage,
      'Failed to save.',
    );
    expect(showErrorToast).toHaveBeenCalledExactlyOnceWith(reason);
  });

  it('goes back to a caller that asked for it', async () => {
    failing(403, { errorCode: 'Locked' });
    // The third argument hands the failure to the caller: the promise rejects with the reply still
    // attached, and no toast appears.
    await expect(httpHelper.post('tasks', {}, true)).rejects.toMatchObject({
      response: { data: { errorCode: 'Locked' } },
    });
    expect(showErrorToast).not.toHaveBeenCalled();
  });

  it('of a sign-in is no refusal of its password when the server is gone', async () => {
    const answer = (reply: () => Response) => server.use(http.post(at('user/authenticate'), reply));
    const typed = { userName: 'meera', password: 'pass-word' };
    // No connection at all and a 502 both reject, while a 401 resolves to undefined. That lets the
    // caller tell a wrong password from a server that can't be reached.
    for (const gone of [() => HttpResponse.error(), () => new HttpResponse(null, { status: 502 })]) {
      answer(gone);
      await expect(login(typed)).rejects.toThrow();
    }
    answer(refused);
    expect(await login(typed)).toBeUndefined();
  });

  it('is logged without token, password or what was sent', async () => {
    // The server repeats the password in its reply, so the log must leave out the reply body as
    // well as what was sent.
    server.use(
      http.post(at('user/authenticate'), () => HttpResponse.json({ echo: 'pass-word' }, { status: 400 })),
    );
    await login({ userName: 'meera', password: 'pass-word' });
    const logged = JSON.stringify(vi.mocked(console.error).mock.calls);
    // Proves that the failure was logged at all; with an empty log the next check would pass for
    // nothing.
    expect(logged).toContain('user/authenticate');
    expect(logged).not.toMatch(/pass-word|old|Bearer/);
  });
});
