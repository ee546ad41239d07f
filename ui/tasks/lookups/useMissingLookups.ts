import { useEffect, useEffectEvent } from 'react';
import { useTaskLookups } from './TaskBoardContext';

/**
 * Asks again for lists that could not be read whenever tasks were: without them selects and names stay empty.
 * `tasksRead` is another value after every read, and nothing before the first.
 */
export function useMissingLookups(tasksRead: unknown): void {
  const { readMissing } = useTaskLookups();
  const readLookups = useEffectEvent(() => readMissing?.());
  useEffect(() => {
    if (tasksRead) readLookups();
  }, [tasksRead]);
}
