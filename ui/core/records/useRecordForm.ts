import { useMemo, useState, type ChangeEvent, type KeyboardEvent } from 'react';
import { goToWrongDay } from '../controls/dialogs/goToWrongDay';
import { useWhenChosen } from '../controls/selects/earlyChoices';
import { replySaved } from '../api/replyBodies';
import { showErrorToast, showSuccessToast, showWarningToast } from '../feedback/toasts';
import { useOneAtATime } from '../hooks/useOneAtATime';
import type { ApiEnvelope } from '../http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '../http/showErrorMessages';
import { logFailure } from '../log/logFailure';
import { changesOf } from './changesOf';
import { looksSame } from './looksSame';
import { refusedField } from './refusedField';
import { useRereadAfterFailure } from './useRereadAfterFailure';
import type { Drafts } from './draftsOf';
import { useDraft, type Store } from './useDraft';

export interface Fault<T> {
  /** Is marked and gets the focus. */
  field: keyof T & string;
  text: string;
  isWarning?: boolean;
}

/** A reply, or what a save of several steps makes of its replies. */
interface Answer<R> {
  data: R;
}

interface Options<T extends object, R> extends Store<T, Answer<R> | undefined> {
  start: T | (() => T);
  /** Values that are read while the form is open already; what was typed meanwhile wins. */
  late?: Partial<T>;
  /** The record's id, by default that of `start`, or the sort of a new one whose entries don't fit the others. */
  source?: string | number;
  drafts: Drafts<T>;
  /** The first thing that keeps the record from being sent. */
  check?: (values: T) => Fault<T> | undefined;
  /** By default any reply with a body that is no refusal. */
  isSaved?: (reply: Answer<R> | undefined) => boolean;
  savedText: string;
  failedText: string;
  /** The server's reasons take the place of `failedText`. */
  toastsReasons?: boolean;
  /** The form stays busy until this has ended: what it reads again must not go over what is typed next. */
  onSaved: (reply: Answer<R>) => void | Promise<void>;
}

const reasonsIn = (body: unknown): string[] => {
  const { errorMessage, error, errors } = (body ?? {}) as ApiEnvelope;
  // What is wrong with one field is one reason.
  const byField = Object.values(errors ?? {}).map((texts) => listErrorMessages(texts).join(' '));
  return [...new Set([errorMessage, error, byField].flatMap(listErrorMessages))];
};

/** The values of one record while it is edited, and the way to save them: once at a time, kept when refused. */
export function useRecordForm<T extends object, R = unknown>({
  start,
  late,
  source,
  drafts,
  check,
  add,
  change,
  isSaved = replySaved,
  savedText,
  failedText,
  toastsReasons = false,
  onSaved,
}: Options<T, R>) {
  const [first, setFirst] = useState(start);
  const [known, setKnown] = useState(late);
  if (!looksSame(known, late)) setKnown(late);
  const record = useMemo(() => ({ ...known, ...first }), [known, first]);
  const draft = useDraft(drafts, source || (first as { id?: number }).id || 'new', record);
  const { value: values = record, stored: opened = record, type, isChanged } = draft;
  const [fault, setFault] = useState<Fault<T>>();
  const [refusal, setRefusal] = useState<string[]>([]);
  const { busy, run } = useOneAtATime();
  const noteOutcome = useRereadAfterFailure();

  const submit = useWhenChosen(() => {
    if (busy || goToWrongDay()) return;
    const found = check?.(values);
    setFault(found);
    setRefusal([]);
    if (found) return (found.isWarning ? showWarningToast : showErrorToast)(found.text);
    void run(async () => {
      const reply = await draft.save({ add, change }, isSaved).catch((error: unknown) => {
        logFailure('Saving failed:', error);
        return undefined;
      });
      noteOutcome(isSaved(reply));
      if (!reply || !isSaved(reply)) {
        const body = reply?.data as ApiEnvelope | undefined;
        const reasons = reasonsIn(body);
        const named = refusedField(body) as Fault<T> | undefined;
        setFault(named);
        // What may be stored has not "failed": a toast says so, and nothing is refused.
        if (body?.isInDoubt) return showErrorMessages(reasons, failedText);
        // Where the field at fault says it, once is enough.
        setRefusal(reasons.filter((reason) => reason !== named?.text));
        return showErrorMessages(toastsReasons ? reasons : null, failedText);
      }
      // Only what was entered: the late values go on following what is read.
      setFirst((old) => ({ ...old, ...changesOf(values, opened) }));
      showSuccessToast(savedText);
      await onSaved(reply);
    });
  });

  return {
    values,
    /** For inputs of one line: Enter saves, unless it ends the writing of a letter. */
    onKeyDown: ({ key, nativeEvent }: KeyboardEvent) => {
      if (key === 'Enter' && !nativeEvent.isComposing) submit();
    },
    /** Begins anew with another record. */
    reset: (record: T) => {
      setFirst(record);
      draft.discard();
      setFault(undefined);
      setRefusal([]);
    },
    /** Changes some fields; after a wait, what they become is best made of the newest ones. */
    set: (part: Partial<T> | ((newest: T) => Partial<T>)) => {
      if (typeof part !== 'function') setFault((old) => (old && old.field in part ? undefined : old));
      type((old) => ({ ...old, ...(typeof part === 'function' ? part(old) : part) }));
    },
    /** For inputs that bear their field's name. */
    change: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>) => {
      setFault((old) => (old?.field === event.target.name ? undefined : old));
      draft.change(event);
    },
    fault,
    /** The server's reasons for the last refusal that stand at no field. */
    refusal,
    busy,
    isChanged,
    submit,
    /** Asks before entries are thrown away. What is being saved stays: the answer belongs to this record. */
    mayClose: async (): Promise<boolean> => !busy && draft.mayClose(),
  };
}

export type RecordForm<T extends object> = ReturnType<typeof useRecordForm<T>>;
