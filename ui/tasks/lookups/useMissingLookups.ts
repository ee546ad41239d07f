import { useEffect, useEffectEvent } from 'react';
import { useTaskLookups } from './TaskBoardContext';

/** Asks again for lists that could not be read whenever tasks were: without them selects and names stay empty. */
export function useMissingLookups(tasksReadAt: number): void {
  const { readMissing } = useTaskLookups();
  const readLookups = useEffectEvent(() => readMissing?.());
  useEffect(() => {
    if (tasksReadAt > 0) readLookups();
  }, [tasksReadAt]);
}
