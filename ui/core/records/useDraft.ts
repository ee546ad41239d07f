import i18next from 'i18next';
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState, type ChangeEvent } from 'react';
import { showInfoToast } from '../feedback/toasts';
import { noteChange } from '../http/changesUnderWay';
import { isRefused, isUnanswered } from '../http/requestIds';
import { readListsAnew } from '../lookups/useLookup';
import { noteDrawn } from './brokenPage';
import { changesOf } from './changesOf';
import { changedTwice, edited, filled, isChanged, over, sent, settled, type Draft } from './draft';
import type { Drafts } from './draftsOf';
import { begin, follow, keepHeld, nameForm, nameNew, type Held } from './heldDraft';
import { useAskBeforeBack } from './useAskBeforeBack';
import { warnOfChangedMeanwhile } from './warnOfChangedMeanwhile';

/** Lays what is typed over the newest record; nothing when the user has to look at it first. Without one, over the form's own. */
export type Lay<T> = (newest?: T) => T | undefined;

/** Changes what is not the user's own entry; `start` is the record without those. */
export type FillIn<T> = (edit: (shown: T, start: T) => T) => void;

/** How a kind of record is stored. */
export interface Store<T, R> {
  /** A new one. The id names these entries at each try, so that they are stored once. */
  add?: (record: T, requestId: string) => Promise<R>;
  /** Without `add` also for a new one. */
  change?: (id: number, lay: Lay<T>) => Promise<R>;
}

/** What is typed next is another record. */
const another = (source: string) => ({ key: nameNew(source), requestId: crypto.randomUUID() });

/** As the form calls them, without the hint on how to fill them in. */
function namesOf<T extends object>(fields: readonly (keyof T)[], labels: Drafts<T>['labels'] = {}): string[] {
  const named = fields.flatMap((field) => (labels[field] ? [i18next.t(labels[field])] : []));
  return (named.length > 0 ? named : [i18next.t('leadCalls.row.details')]).map((name) =>
    name.replace(/ \(.*\)$/, ''),
  );
}

/**
 * A record while it is edited. `source` is its id, or the sort of new record that is begun; `read` is the record as it was
 * read last, or as a new one starts. `holdsMore` tells of something beside the entries that would be lost, as a chosen file.
 */
export function useDraft<T extends object>(
  drafts: Drafts<T>,
  source: string | number,
  read: T | undefined,
  holdsMore = false,
) {
  const { together, labels, kept } = drafts;
  const [held, setHeld] = useState(() => begin(drafts, source, read));
  if (held.source !== source) setHeld(begin(drafts, source, read));
  else if (read && read !== held.read) setHeld(follow(held, read));
  const { key, record, draft, left, isBack, form } = held;
  const newestHeld = useRef(held);
  useLayoutEffect(() => void (newestHeld.current = held), [held]);

  const value = useMemo(() => record && over(record, draft, together), [record, draft, together]);
  const isUnsaved = useMemo(
    () => record !== undefined && isChanged(draft, record, together),
    [record, draft, together],
  );

  // Before anything else can end the form.
  useLayoutEffect(() => {
    if (!record) return;
    if (left) noteDrawn(left);
    keepHeld(drafts, held, record);
  }, [drafts, held, record, left]);
  useEffect(() => {
    if (isBack) showInfoToast(i18next.t('records.changesBack'));
  }, [isBack, form]);

  /** Of a record that was left meanwhile nothing is changed. */
  const update = useCallback(
    (next: (old: Held<T> & { record: T }) => Partial<Held<T>>) =>
      setHeld((old) =>
        old.form === form && old.record ? { ...old, ...next({ ...old, record: old.record }) } : old,
      ),
    [form],
  );
  const type = useCallback(
    (edit: (old: T) => T) =>
      update(({ record, draft }) => ({
        requestId: crypto.randomUUID(),
        draft: edited(draft, record, edit(over(record, draft, together)), together),
      })),
    [update, together],
  );
  const change = useCallback(
    ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>) => {
      const isTick = target instanceof HTMLInputElement && target.type === 'checkbox';
      type((old) => ({ ...old, [target.name]: isTick ? target.checked : target.value }));
    },
    [type],
  );
  const fillIn: FillIn<T> = useCallback(
    (edit) =>
      update(({ record, draft }) => {
        const shown = over(record, draft, together);
        return filled(draft, record, shown, edit(shown, record));
      }),
    [update, together],
  );

  /** What is typed is dropped for good. */
  const discard = () => {
    kept?.keep(key, undefined);
    const isNew = typeof source === 'string';
    update(({ record, read }) => ({
      record: isNew ? read : record,
      draft: {},
      ...(isNew && another(source)),
      isBack: false,
      form: nameForm(),
    }));
  };
  const mayClose = useAskBeforeBack((isUnsaved && !drafts.waits) || holdsMore, discard);

  /** Sends what is typed by now; what is typed until the answer comes stays typed. */
  const save = async <R>({ add, change }: Store<T, R>, isStored: (reply: R) => boolean): Promise<R> => {
    // A prompt calls the `save` of an earlier drawing once more, which holds the draft from before a warning.
    const newestForm = newestHeld.current.form === form ? newestHeld.current : held;
    const { key, record, draft, requestId } = newestForm;
    let newest = record;
    let merged: T | undefined;
    const lay: Lay<T> = (read) => {
      newest = read ?? record;
      const twice = read ? changedTwice(draft, read, together) : [];
      merged = newest && twice.length === 0 ? over(newest, draft, together) : undefined;
      if (twice.length > 0) warnOfChangedMeanwhile(namesOf(twice, labels));
      return merged;
    };
    const id = typeof source === 'number' ? source : 0;
    const send = async () => (!add || (change && id) ? change!(id, lay) : add(lay()!, requestId));
    update((old) => ({ draft: sent(old.draft, draft) }));
    // The form may go on with the next one at once.
    if (record) keepHeld(drafts, { ...newestForm, draft: sent(draft) }, record);
    const restOf = (left: Draft<T>) =>
      merged && typeof source === 'number' ? settled(left, merged, together) : {};
    // As a whole: between the requests of one save nothing is unsaved.
    const reply = await noteChange(kept ? kept.send(key, send, isStored, restOf) : send());
    // What was chosen may be deleted: the lists must not offer it once more.
    if (!isStored(reply) && isRefused(reply)) void readListsAnew();
    // After a lost answer nobody knows what is stored.
    const isInDoubt = merged && isUnanswered(reply);
    const stored = isStored(reply) ? merged : isInDoubt ? undefined : newest;
    if (stored)
      update((old) => ({
        // With what was filled in until the answer came.
        record: { ...stored, ...(record && changesOf(old.record, record)) },
        draft: settled(old.draft, stored, together, draft),
        ...(typeof source === 'string' && isStored(reply) && another(source)),
      }));
    return reply;
  };

  /** The form is free for the next new record: one that was refused or left, else an empty one. */
  const next = useCallback(
    () =>
      setHeld((old) => {
        // What was typed in the same moment is not kept yet.
        const isTyped = old.record && isChanged(old.draft, old.record, together);
        return isTyped && !kept?.isUnderWay(old.key) ? old : begin(drafts, old.source, old.read);
      }),
    [drafts, kept, together],
  );

  /** The form goes on with what `edit` makes of the record: one that was stored by now, or a copy. */
  const become = useCallback(
    (next: string | number, edit: (old: T) => T) => {
      kept?.keep(key, undefined);
      update(({ record, draft }) => {
        const start = edit(record);
        const shown = edit(over(record, draft, together));
        return {
          ...another(String(next)),
          source: next,
          ...(typeof next === 'number' && { key: String(next) }),
          record: start,
          draft: edited({}, start, shown, together),
          isBack: false,
        };
      });
    },
    [kept, key, update, together],
  );

  return {
    /** As the user sees it; nothing while it is being read. */
    value,
    /** Without what is typed. */
    stored: record,
    isChanged: isUnsaved,
    /** Takes what the user enters. */
    type,
    /** For inputs that bear their field's name. */
    change,
    /** What the form fills in by itself, or what is stored already. */
    fillIn,
    save,
    discard,
    next,
    become,
    /** Asks before what is typed is dropped. */
    mayClose,
    /** The way out of a dialog, with that question. */
    closeWith: (onClose: () => void) => () => void mayClose().then((isAgreed) => isAgreed && onClose()),
    form,
  };
}

/** For a record that needs no reading; `start` is asked once. */
export function useStartedDraft<T extends object>(
  drafts: Drafts<T>,
  source: string | number,
  start: () => T,
  holdsMore = false,
) {
  const [first] = useState(start);
  const draft = useDraft(drafts, source, first, holdsMore);
  return { ...draft, value: draft.value ?? first, stored: draft.stored ?? first };
}

export type OpenDraft<T extends object> = ReturnType<typeof useDraft<T>>;
