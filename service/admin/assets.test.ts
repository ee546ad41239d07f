// @vitest-environment node
import { expect, it } from 'vitest';
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';
import { startForTest } from '../startForTest';

it('moves the register entries along when an asset is given to another client', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  // Asks under the asset's own client unless another is given, which is how the entries are looked
  // for on both sides of the move.
  const entriesOf = async (asset: Asset, clientId = asset.clientId) =>
    (
      await ask<AssetRegisterEntry[]>('GET', `assetRegister?clientId=${clientId}`, undefined, token)
    ).body.filter(({ assetId }) => assetId === asset.id);
  const { body: assets } = await ask<Asset[]>('GET', 'assets?clientId=', undefined, token);
  // A status comes from a movement, so this asset has at least one entry to take along.
  const asset = assets.find(({ status, clientId }) => status && clientId)!;
  const before = await entriesOf(asset);
  expect(before).not.toHaveLength(0);
  const other = assets.find(({ clientId }) => clientId && clientId !== asset.clientId)!.clientId!;
  expect((await ask('PUT', 'assets', { ...asset, clientId: other }, token)).body.success).toBe(true);
  expect(await entriesOf(asset)).toHaveLength(0);
  // The same ids in the same order show that the entries were moved and not written anew.
  expect((await entriesOf(asset, other)).map(({ id }) => id)).toEqual(before.map(({ id }) => id));
});
