import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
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

export const saveAsset = (asset: Unsaved<Asset>, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Assets', asset, requestId);

export const editAsset = (asset: Unsaved<Asset>): HttpReply<ApiEnvelope> => httpHelper.put('Assets', asset);

export const deleteAsset = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Assets/${id}`);

/** Without a client those of all clients. */
export const getAssetRegisterSearch = (clientId?: number | null): HttpReply<AssetRegisterEntry[]> =>
  unwrapped(httpHelper.get(`AssetRegister?clientId=${clientId || ''}`));

export const saveAssetRegister = (
  entry: Unsaved<AssetRegisterEntry>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('AssetRegister', entry, requestId);

export const deleteAssetRegister = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`AssetRegister/${id}`);
