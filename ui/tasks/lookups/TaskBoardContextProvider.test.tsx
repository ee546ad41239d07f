import type { ReactNode } from 'react';
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { setUserLoginData } from '@/core/session/loginStore';
import { useTaskLookups } from './TaskBoardContext';
import { TaskBoardContextProvider } from './TaskBoardContextProvider';

it('reads again only the lists that could not be read', async () => {
  setUserLoginData({ token: 'token', companyId: 1 } as never);
  let isDown = true;
  const get = vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    const isStatus = url.includes('TaskStatus');
    if (isStatus && isDown) return undefined;
    return { data: isStatus ? [{ id: 4, name: 'To Do' }] : [] } as never;
  });
  const { result } = renderHook(useTaskLookups, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <TaskBoardContextProvider>{children}</TaskBoardContextProvider>
    ),
  });
  await waitFor(() => expect(result.current.users).toHaveLength(1));
  expect(result.current.statusOptions).toEqual([]);

  isDown = false;
  get.mockClear();
  act(() => result.current.readMissing?.());
  await waitFor(() => expect(result.current.statusOptions).toEqual([{ value: 4, label: 'To Do' }]));
  expect(get).toHaveBeenCalledTimes(1);
});
