import { useEffect, useEffectEvent } from 'react';

type Listener = (taskId: number) => void;

const listeners = new Set<Listener>();

/** A timer's time was stored with its task. */
export const tellTimeLogged: Listener = (taskId) => [...listeners].forEach((listener) => listener(taskId));

/** For what shows recorded time: the timer in the header is stopped beside any screen. */
export function useOnTimeLogged(listener: Listener): void {
  const onLogged = useEffectEvent(listener);
  useEffect(() => {
    const listen: Listener = (taskId) => onLogged(taskId);
    listeners.add(listen);
    return () => void listeners.delete(listen);
  }, []);
}
