import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { OnTaskUpdated } from './sheetHost';
import { TaskSheetView } from './TaskSheetView';

interface Props {
  tasks: readonly TaskListEntry[];
  /** Told after each saved change, so that the host can read its figures again. */
  onChanged?: () => void;
}

const readNothing = () => Promise.resolve(undefined);

/** The sheet over a list that its host has read. Saved changes are laid over the list. */
export function TaskSheetList({ tasks, onChanged }: Props) {
  const [changes, setChanges] = useState<ReadonlyMap<number, Partial<TaskListEntry>>>(new Map());
  const tell = useRef(onChanged);
  useEffect(() => {
    tell.current = onChanged;
  });

  const onTaskUpdated = useCallback<OnTaskUpdated>((taskId, fields) => {
    setChanges((old) => new Map(old).set(taskId, { ...old.get(taskId), ...fields }));
    tell.current?.();
  }, []);
  const shown = useMemo(
    () => tasks.map((task) => (changes.has(task.id) ? { ...task, ...changes.get(task.id) } : task)),
    [tasks, changes],
  );
  return (
    <TaskSheetView
      tasks={shown}
      isReady
      refetchTasks={readNothing}
      onTaskUpdated={onTaskUpdated}
      canCreate={false}
    />
  );
}
