import { useSyncExternalStore } from 'react';

/** What is worked out from data outside of React. Components that use it are drawn anew after each `refresh`. */
export function watchedValue<T>(read: () => T) {
  let value = read();
  const listeners = new Set<() => void>();
  const get = (): T => value;
  const refresh = (): void => {
    value = read();
    listeners.forEach((listener) => listener());
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  return { get, refresh, useValue: (): T => useSyncExternalStore(subscribe, get) };
}
