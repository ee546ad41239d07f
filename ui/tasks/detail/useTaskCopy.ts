import i18next from 'i18next';
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useLocation } from 'react-router';
import { getTask, isTaskGone, type TaskChangeReply } from '@/core/api/taskService';
import { getTaskTags } from '@/tasks/tags/taskTagService';
import { showInfoToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { appRoutes } from '@/core/tables/appRoutes';
import { withStored } from '@/core/records/withChanges';
import type { Task } from '@/core/types/task';
import type { TaskTag } from '@/core/types/taskTag';
import {
  baseAfterReread,
  cloneOf,
  copyOfParent,
  copyOfTask,
  hasEntries,
  hasUnsaved,
  isSaved,
  mergeReread,
  newTask,
  type SetTask,
} from './copy/taskCopy';
import {
  begunTasks,
  copyKey,
  forgetUnsaved,
  keepUnsaved,
  leftTasks,
  noteSent,
  noteStored,
  withUnsaved,
} from './unsavedTasks';
import { NEW, PARENT, startOf, type CopyState } from './copyState';
import { warnOfTextsChangedTwice } from './warnOfTextsChangedTwice';

/** Sends what was begun; until it is stored it may come back. */
export type SendBegun = (save: () => HttpReply<TaskChangeReply>) => HttpReply<TaskChangeReply>;

function useSource(id: number | string | undefined): string {
  const { pathname, search } = useLocation();
  if (id) return String(id);
  const parentId = pathname === appRoutes.TaskPage && new URLSearchParams(search).get('p_id');
  return parentId ? PARENT + parentId : NEW;
}

/**
 * The working copy of one task: read by its id, started from the parent that the address names, or new.
 * What belongs to a former id (a late reply, a change from a form that is gone) is dropped.
 */
export function useTaskCopy(id: number | string | undefined) {
  const opened = useSource(id);
  /** What was opened as a new task or cloned is, once created, the task that it became. */
  const [created, setCreated] = useState<{ opened: string; id: number }>();
  if (created && created.opened !== opened) setCreated(undefined);
  const source = created?.opened === opened ? String(created.id) : opened;
  const [state, setState] = useState(() => startOf(source));
  if (state.source !== source) setState(startOf(source));
  const newestRead = useRef(0);
  const openSource = useRef(source);

  const change = useCallback(
    (update: (old: CopyState) => CopyState) => setState((old) => (old.source === source ? update(old) : old)),
    [source],
  );
  const setTask: SetTask = useCallback(
    (update) => change((old) => ({ ...old, task: update(old.task) })),
    [change],
  );

  /** Reads the task again; what was typed and not saved stays. A clone is no longer the task that was read. */
  const isClone = useRef(false);
  const isFirstRead = useRef(true);
  const justCreated = useRef<string>(undefined);
  /** The next read gives what was just saved, as the server writes it. */
  const isJustSaved = useRef(false);
  /** Perhaps stored, though no answer came. */
  const lastSent = useRef<Task>(undefined);
  const fetchTask = useCallback(async () => {
    // A save that ends after its task was left asks in vain, and must not displace the next task's read.
    if (source !== openSource.current) return;
    if (source === NEW || isClone.current) return;
    if (source.startsWith(PARENT)) {
      const parentId = source.slice(PARENT.length);
      change((old) => (old.status === 'failed' ? { ...old, status: 'reading' } : old));
      const parent = (await getTask(parentId))?.data;
      // Without its parent it would be stored as a task of nobody.
      change((old) => {
        if (old.status === 'ready') return old;
        if (!parent) return { ...old, status: 'failed' };
        const start = copyOfParent(parent, parentId);
        const last = begunTasks.list().findLast(([key]) => key.startsWith(`${source} `));
        const begun = { key: last?.[0] ?? `${source} ${old.form} ${Date.now()}`, start };
        return { ...old, task: last?.[1] ?? start, begun, isBegun: last !== undefined, status: 'ready' };
      });
      return;
    }
    const turn = ++newestRead.current;
    change((old) => (old.loaded ? { ...old, isRereading: true } : { ...old, status: 'reading' }));
    const [reply, tags] = await Promise.all([getTask(source), getTaskTags(source)]);
    const isGone = !reply?.data && (await isTaskGone(source));
    if (turn !== newestRead.current) return;
    const readWith = (known: TaskTag[] = []) =>
      reply?.data && copyOfTask(reply.data, Array.isArray(tags?.data) ? tags.data : known);
    const first = isFirstRead.current ? readWith() : undefined;
    const unsaved = first && withUnsaved(source, first);
    if (unsaved) {
      lastSent.current = unsaved.sent;
      showInfoToast(i18next.t('records.changesBack'));
    }
    if (first) isFirstRead.current = false;
    const isOwn = isJustSaved.current;
    isJustSaved.current = false;
    change((old) => {
      const read = readWith(old.loaded?.tags);
      if (!read) return { ...old, isGone, isRereading: false, status: old.loaded ? 'ready' : 'failed' };
      const copy = old.loaded
        ? {
            task: mergeReread(old.task, old.loaded, read),
            loaded: isOwn ? read : baseAfterReread(old.task, old.loaded, read),
          }
        : { task: unsaved?.task ?? read, loaded: unsaved?.loaded ?? read };
      return { ...old, ...copy, status: 'ready', isRereading: false, reads: old.reads + 1 };
    });
  }, [source, change]);

  useEffect(() => {
    openSource.current = source;
    isClone.current = false;
    // What is written on after the creation was never left.
    isFirstRead.current = justCreated.current !== source;
    justCreated.current = undefined;
    void fetchTask();
  }, [source, fetchTask]);

  const { task, loaded, isBegun, begun } = state;
  const isUnsaved = useMemo(() => loaded !== undefined && hasUnsaved(task, loaded), [task, loaded]);
  // Before anything else can close the task.
  useLayoutEffect(() => {
    if (loaded) keepUnsaved(source, { task, loaded, sent: lastSent.current }, isUnsaved);
    else if (begun) begunTasks.keep(begun.key, hasEntries(task, begun.start) ? task : undefined);
  }, [source, task, loaded, isUnsaved, begun]);
  useEffect(() => {
    if (isBegun) showInfoToast(i18next.t('records.newTaskBack'));
  }, [isBegun]);

  /** The copy that was saved last, and what was stored of it beside the changes of others. */
  const lastSave = useRef<{ copy: Task; stored: Task }>(undefined);
  /**
   * For one save: lays the copy over the newest task. Gives nothing when someone else has rewritten a text that is
   * rewritten here: the user is told, and a second save replaces it.
   */
  const takeInChanges = useCallback(() => {
    let copy = task;
    let base = loaded ?? task;
    let known = lastSave.current;
    return (newest: Task): Task | undefined => {
      const before = lastSave.current;
      // Another save, for which this one had to wait.
      if (before && before !== known && before.stored.id === copy.id) {
        copy = mergeReread(copy, before.copy, before.stored);
        base = before.stored;
        known = before;
      }
      const read = copyOfTask(newest, base.tags ?? []);
      const sent = lastSent.current?.id === read.id ? lastSent.current : undefined;
      change((old) => {
        if (!old.loaded) return old;
        const from = withStored(old.loaded, read, old.task, sent);
        return { ...old, task: mergeReread(old.task, from, read), loaded: read };
      });
      const from = withStored(base, read, copy, sent);
      const isToLook = warnOfTextsChangedTwice(copy, from, read);
      copy = mergeReread(copy, from, read);
      base = read;
      if (isToLook) return undefined;
      lastSent.current = copy;
      noteSent(source, copy);
      return copy;
    };
  }, [source, task, loaded, change]);

  const [mine] = useState(leftTasks);
  const shown = useRef(task);
  useLayoutEffect(() => void (shown.current = task), [task]);
  /** After an update: what was typed since `copy` was sent stays, everything else comes from the server. */
  const markSaved = useCallback(
    (stored: Task, copy = stored) => {
      lastSave.current = { copy, stored };
      lastSent.current = undefined;
      const { current } = shown;
      if (isSaved(stored)) noteStored(mine, current.id === stored.id ? current : undefined, copy, stored);
      change((old) => (old.loaded ? { ...old, loaded: stored } : old));
      isJustSaved.current = true;
      return fetchTask();
    },
    [mine, change, fetchTask],
  );

  const sendBegun = useCallback<SendBegun>(
    (save) => (begun ? begunTasks.send(begun.key, save, (reply) => succeeded(reply?.data)) : save()),
    [begun],
  );

  /** From now on the form is the task that was created from `saved`: the next save changes it. */
  const markCreated = useCallback(
    (saved: Task, newId: number) => {
      const stored = { ...saved, id: newId };
      if (shown.current.id === saved.id) noteStored(mine, shown.current, saved, stored);
      change(({ begun: _begun, ...old }) => ({
        ...old,
        source: String(newId),
        task: { ...old.task, id: newId },
        loaded: stored,
        isBegun: false,
      }));
      justCreated.current = String(newId);
      isJustSaved.current = true;
      setCreated({ opened, id: newId });
    },
    [mine, change, opened],
  );

  /** The user closes the task and what is typed on it. */
  const giveUp = () => {
    forgetUnsaved(source);
    if (begun) begunTasks.keep(begun.key, undefined);
  };
  /** The task as it is stored, or an empty one, in place of what is typed. */
  const discard = () => {
    giveUp();
    isClone.current = false;
    setState(startOf(source));
    void fetchTask();
  };
  /** `saved` is stored, and nobody knows its number: going on with it would store it a second time. */
  const startAgain = (saved: Task) => {
    if (shown.current === saved) discard();
  };
  const isChanged = isUnsaved || (begun !== undefined && hasEntries(task, begun.start ?? newTask()));

  const isReady = state.status === 'ready';
  const cloneTask = useCallback(() => {
    if (!isReady) return;
    isClone.current = true;
    newestRead.current++;
    // What was changed before goes with the copy; the original stays as it is stored.
    if (loaded) forgetUnsaved(source);
    change(({ loaded: _loaded, ...old }) => {
      const copy = cloneOf(old.task);
      return { ...old, task: copy, begun: { key: copyKey(source), start: copy }, isRereading: false };
    });
  }, [change, isReady, loaded, source]);

  const { status, isGone, isRereading, reads, form } = state;
  return {
    task,
    isUnsaved,
    status,
    isGone,
    isBegun,
    isRereading,
    reads,
    form,
    isChanged,
    createdId: created?.id,
    setTask,
    fetchTask,
    takeInChanges,
    markSaved,
    cloneTask,
    sendBegun,
    markCreated,
    startAgain,
    giveUp,
    discard,
  };
}
