import { toInstant } from '@/core/format/dates';
import type { AssetRegisterEntry } from '@/core/types/asset';

const recordedAt = ({ createdDate }: AssetRegisterEntry) => toInstant(createdDate)?.getTime() ?? -Infinity;

/** The movement of an asset that was recorded last, whenever it took place. */
export function lastEntry(
  entries: readonly AssetRegisterEntry[],
  assetId: number,
): AssetRegisterEntry | undefined {
  return entries
    .filter((entry) => entry.assetId === assetId)
    .reduce<AssetRegisterEntry | undefined>(
      (last, entry) => (!last || recordedAt(entry) > recordedAt(last) ? entry : last),
      undefined,
    );
}
