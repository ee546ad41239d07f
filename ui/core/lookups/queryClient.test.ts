/*
 * Checks that being marked offline does not pause a read: it must run and either answer or fail,
 * not wait for a connection.
 */
import { onlineManager } from '@tanstack/react-query';
import { expect, it } from 'vitest';
import { queryClient } from './queryClient';

it('reads, or says that it cannot, while the computer is offline', async () => {
  onlineManager.setOnline(false);
  const read = (queryKey: string[], queryFn: () => Promise<string>) =>
    queryClient.fetchQuery({ queryKey, queryFn, retry: false });
  await expect(read(['near'], async () => 'answer')).resolves.toBe('answer');
  await expect(read(['far'], () => Promise.reject(new Error('unreachable')))).rejects.toThrow('unreachable');
  // The online state is shared by the whole module.
  onlineManager.setOnline(true);
});
