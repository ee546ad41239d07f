import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import { recordsAt } from '@/core/records/recordsAt';
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';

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

export const assets = recordsAt<Asset>('Assets', () => getAssetSearch());
export const { add: saveAsset, edit: editAsset, remove: deleteAsset } = assets;

/** Without a client those of all clients. */
export const getAssetRegisterSearch = (clientId?: number | null): HttpReply<AssetRegisterEntry[]> =>
  unwrapped(httpHelper.get(`AssetRegister?clientId=${clientId || ''}`));

export const { add: saveAssetRegister, remove: deleteAssetRegister } =
  recordsAt<AssetRegisterEntry>('AssetRegister');
