/*
 * The provider is mounted around a bare `useTaskLookups` call with `httpHelper.get` replaced, and
 * the tests watch what the context hands out as replies arrive. One test lets a list fail and then
 * asks for it again. The other mounts the provider twice over the same lookup cache and holds back
 * each reply for clients until it is released by hand, so the state before an answer can be
 * checked.
 */
import type { ReactNode } from 'react';
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { noteShownReasons } from '@/core/http/showErrorMessages';
import { queryClient } from '@/core/lookups/queryClient';
import { setUserLoginData } from '@/core/session/loginStore';
import { useTaskLookups } from './TaskBoardContext';
import { TaskBoardContextProvider } from './TaskBoardContextProvider';

it('reads again only the lists that could not be read, not those that the user may not see', async () => {
  setUserLoginData({ token: 'token', companyId: 1 } as never);
  let isDown = true;
  const get = vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    const isStatus = url.includes('TaskStatus');
    if (isStatus && isDown) return undefined;
    if (url.startsWith('Clients')) {
      await new Promise((answer) => setTimeout(answer, 5));
      // Noting the reasons as shown marks the empty reply as a refusal, so the clients are not
      // among the lists asked for again below.
      noteShownReasons();
      return undefined;
    }
    return { data: isStatus ? [{ id: 4, name: 'To Do' }] : [] } as never;
  });
  const { result } = renderHook(useTaskLookups, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <TaskBoardContextProvider>{children}</TaskBoardContextProvider>
    ),
  });
  await waitFor(() => expect(result.current.users).toHaveLength(1));
  expect(result.current.statusOptions).toEqual([]);
  // The clients answer late and the statuses fail, so all reads must settle before the calls are
  // counted from zero.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));

  isDown = false;
  get.mockClear();
  act(() => result.current.readMissing?.());
  await waitFor(() => expect(result.current.statusOptions).toEqual([{ value: 4, label: 'To Do' }]));
  expect(get).toHaveBeenCalledTimes(1);
});

it('stands with the names last known while they are read again', async () => {
  setUserLoginData({ token: 'token', companyId: 1 } as never);
  const answers: (() => void)[] = [];
  const clients = [[{ id: 8, name: 'Sri Traders' }], [{ id: 8, name: 'Sri Traders & Sons' }]];
  vi.spyOn(httpHelper, 'get').mockImplementation((url) =>
    url.startsWith('Clients')
      ? new Promise((resolve) => answers.push(() => resolve({ data: clients.shift() } as never)))
      : (Promise.resolve({ data: [] }) as never),
  );
  const open = () =>
    renderHook(useTaskLookups, {
      wrapper: ({ children }: { children: ReactNode }) => (
        <TaskBoardContextProvider>{children}</TaskBoardContextProvider>
      ),
    });
  const first = open();
  act(() => answers[0]?.());
  // Two entries are "All Clients" and the one client of the first reply.
  await waitFor(() => expect(first.result.current.clients).toHaveLength(2));
  first.unmount();

  const { result } = open();
  // Checked before the second reply is released, so this name can come only from what the first
  // mount left behind.
  expect(result.current.clients[1]?.name).toBe('Sri Traders');
  act(() => answers[1]?.());
  await waitFor(() => expect(result.current.clients[1]?.name).toBe('Sri Traders & Sons'));

  act(() => result.current.setClients?.((old) => [{ id: 9, name: 'New' }, ...old]));
  // Client 9 was put before the entry with id 0 and keeps that place, although the store drops
  // that entry and the provider adds it anew.
  await waitFor(() => expect(result.current.clients.map(({ id }) => id)).toEqual([9, 0, 8]));
});
