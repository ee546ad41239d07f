/*
 * Expects that an issue whose post ended in a network error is not posted again when the list of
 * issues already holds it.
 */
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { createIssue } from './issueService';
import { toFormData } from './issueForm';

it('reports an issue once, though the answer to its first try got lost', async () => {
  const values = { title: 'Board jumps', description: 'It does.', issueCategory: 'Issue' as const };
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(new AxiosError('Network Error', 'ERR_NETWORK'));
  // Both entries carry the reported texts and differ in code and status; the expected match is
  // IS-5, with status 0.
  const model = [
    { ...values, issueCode: 'IS-5', status: 0 },
    { ...values, issueCode: 'IS-2', status: 3 },
  ];
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: { success: true, model } } as never);
  expect((await createIssue(toFormData(values)))?.data.success).toBe(false);
  expect((await createIssue(toFormData(values)))?.data.model?.issueCode).toBe('IS-5');
  expect(post).toHaveBeenCalledTimes(1);
});
