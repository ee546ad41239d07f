/*
 * Checks how getAssetSearch finds the list in differently shaped replies and which entry lastEntry
 * picks.
 */
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { getAssetSearch } from './assetService';
import { lastEntry } from './lastEntry';

const asset = { id: 4, assetName: 'Deed' };

it.each([
  ['bare', [asset], [asset]],
  ['under items', { items: [asset] }, [asset]],
  ['under results', { results: [asset] }, [asset]],
  ['an error page', '<html>', undefined],
  ['a refusal', { success: false }, undefined],
])('reads a list that comes %s', async (_, data, expected) => {
  // The cast lets through bodies that the types would refuse, such as a page of HTML.
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data } as never);
  expect((await getAssetSearch(0))?.data).toEqual(expected);
  expect(httpHelper.get).toHaveBeenLastCalledWith('Assets?clientId=');
});

it('takes for the last entry the one that was recorded last', () => {
  const entry = (id: number, createdDate?: string, inOutDate = '2026-01-01', assetId = 4) => ({
    id,
    assetId,
    inOutDate,
    createdDate,
  });
  // Entry 2 was recorded at 10:00+05:30, which is 04:30 UTC, the same instant as entry 3; on a tie
  // the earlier one in the list stays. Entry 1 has the latest movement date but no createdDate.
  const entries = [
    entry(1, undefined, '2026-12-31'),
    entry(2, '2026-03-01T10:00:00+05:30', '2026-02-01'),
    entry(3, '2026-03-01T04:30:00Z'),
    entry(4, '2026-09-01T00:00:00Z', undefined, 5),
  ];
  expect(lastEntry(entries, 4)?.id).toBe(2);
  expect(lastEntry(entries.slice(0, 1), 4)?.id).toBe(1);
  expect(lastEntry(entries, 6)).toBeUndefined();
});
