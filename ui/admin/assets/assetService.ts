import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, holdsEntered, isSince } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';
import type { Unsaved } from '@/core/types/unsaved';

type Wrapped<T> = T[] | { items?: T[]; data?: T[]; results?: T[] } | null | undefined;

/** The server gives these lists bare or inside one of three fields. */
async function unwrapped<T>(reply: HttpReply<Wrapped<T>>): HttpReply<T[]> {
  const answer = await reply;
  if (!answer) return undefined;
  const body = answer.data;
  const list = Array.isArray(body) || !body ? body : (body.items ?? body.data ?? body.results ?? body);
  return listOf(Promise.resolve({ ...answer, data: list as T[] }));
}

/** Without a client those of all clients. */
export const getAssetSearch = (clientId?: number | null): HttpReply<Asset[]> =>
  unwrapped(httpHelper.get(`Assets?clientId=${clientId || ''}`));

export const saveAsset = (asset: Unsaved<Asset>): HttpReply<ApiEnvelope> =>
  createOnce<Asset>(asset, {
    send: () => httpHelper.post('Assets', asset, true),
    find: async () => {
      const known = (await getAssetSearch(asset.clientId))?.data;
      const isSame = holdsEntered<Asset>(asset, ['assetName', 'clientId', 'description']);
      // One that has moved or has another end is an older one of the same name.
      const isNew = ({ status, expiryDate }: Asset) =>
        status == null && (expiryDate ?? '').slice(0, 10) === (asset.expiryDate ?? '').slice(0, 10);
      return known && (known.findLast((one) => isSame(one) && isNew(one)) ?? null);
    },
  });

export const editAsset = (asset: Unsaved<Asset>): HttpReply<ApiEnvelope> => httpHelper.put('Assets', asset);

export const deleteAsset = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Assets/${id}`);

/** Without a client those of all clients. */
export const getAssetRegisterSearch = (clientId?: number | null): HttpReply<AssetRegisterEntry[]> =>
  unwrapped(httpHelper.get(`AssetRegister?clientId=${clientId || ''}`));

export const saveAssetRegister = (entry: Unsaved<AssetRegisterEntry>): HttpReply<ApiEnvelope> =>
  createOnce<AssetRegisterEntry>(entry, {
    send: () => httpHelper.post('AssetRegister', entry, true),
    find: async (since) => {
      const known = (await getAssetRegisterSearch(entry.clientId))?.data;
      const isSame = holdsEntered<AssetRegisterEntry>(entry, ['assetId', 'isIn', 'description']);
      return known && (known.find((one) => isSame(one) && isSince(one.createdDate, since)) ?? null);
    },
  });

export const deleteAssetRegister = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`AssetRegister/${id}`);
