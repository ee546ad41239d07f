import { useSyncExternalStore } from 'react';
import type { CompanyUser } from '../types/companyUser';
import { lookups } from './lookups';
import { queryClient } from './queryClient';

const USERS = JSON.stringify(['lookup', lookups.users.key]);

let known: readonly CompanyUser[] | undefined;
let fullNames = new Map<string, string>();

/** The full name of whoever signs in with this name; any other name stays as it is. */
function faceNameOf(name: string): string {
  const users = queryClient.getQueryCache().get<CompanyUser[]>(USERS)?.state.data;
  if (users !== known) {
    known = users;
    const named = (users ?? []).flatMap(({ userName, fullName }) =>
      userName && fullName ? [[userName, fullName] as const] : [],
    );
    fullNames = new Map(named);
  }
  return fullNames.get(name) ?? name;
}

const listeners = new Set<() => void>();
let stop: (() => void) | undefined;

/** One ear for all the faces of a screen. */
function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  stop ??= queryClient.getQueryCache().subscribe(({ type, query }) => {
    if (type === 'updated' && query.queryHash === USERS && query.state.data !== known)
      listeners.forEach((tell) => tell());
  });
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    stop?.();
    stop = undefined;
  };
}

/**
 * The server names people now by their full name, now by the one they sign in with: for a face both are the same
 * person. Nothing is read for it.
 */
export const useFaceName = (name: string): string => useSyncExternalStore(subscribe, () => faceNameOf(name));
