import { useEffect, useState, type ChangeEvent, type KeyboardEvent } from 'react';
import { goToWrongDay } from '../controls/dialogs/goToWrongDay';
import { useWhenChosen } from '../controls/selects/earlyChoices';
import { replySaved } from '../api/replyBodies';
import { showErrorToast, showSuccessToast, showWarningToast } from '../feedback/toasts';
import { useFormFields } from '../hooks/useFormFields';
import { useOneAtATime } from '../hooks/useOneAtATime';
import type { ApiEnvelope } from '../http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '../http/showErrorMessages';
import { logFailure } from '../log/logFailure';
import { isSameRecord } from './isSameRecord';
import { mayDiscard } from './mayDiscard';
import { refusedField } from './refusedField';
import { useAskBeforeBack } from './useAskBeforeBack';
import { useRereadAfterDoubt } from './useRereadAfterDoubt';
import { useBegunForm, useToldOfChangesBack, type BegunForms } from './useBegunForm';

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

interface Options<T extends object, R> {
  start: T | (() => T);
  /** Values that are read while the form is open already; what was typed meanwhile wins. */
  late?: Partial<T>;
  /** For forms in which much is typed: it outlasts the session and the window. A new record has no `id`. */
  begun?: { forms: BegunForms<T>; id?: number; of?: string };
  /** The first thing that keeps the record from being sent. */
  check?: (values: T) => Fault<T> | undefined;
  /** Is also given the values as they were opened or last saved. */
  send: (values: T, opened: T) => Promise<Answer<R> | undefined>;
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
  return [...new Set([errorMessage, error, errors].flatMap(listErrorMessages))];
};

/** The values of one record while it is edited, and the way to save them: once at a time, kept when refused. */
export function useRecordForm<T extends object, R = unknown>({
  start,
  late,
  begun,
  check,
  send,
  isSaved = replySaved,
  savedText,
  failedText,
  toastsReasons = false,
  onSaved,
}: Options<T, R>) {
  const typed = useBegunForm(begun?.forms, begun?.id, begun?.of);
  const [left] = useState(() => {
    const first = typeof start === 'function' ? start() : start;
    return typed.over(first, { ...late, ...first });
  });
  useToldOfChangesBack(left);
  const { form, setForm, change } = useFormFields<T>(left.form);
  const [saved, setSaved] = useState(left.opened);
  const values: T = { ...late, ...form };
  const [fault, setFault] = useState<Fault<T>>();
  const [refusal, setRefusal] = useState<string[]>([]);
  const { busy, run } = useOneAtATime();
  const noteReply = useRereadAfterDoubt();
  const isChanged = !isSameRecord(values, { ...late, ...saved });
  useAskBeforeBack(isChanged);
  useEffect(() => typed.keep(values, { ...late, ...saved }));

  const submit = useWhenChosen(() => {
    if (busy || goToWrongDay()) return;
    const found = check?.(values);
    setFault(found);
    setRefusal([]);
    if (found) return (found.isWarning ? showWarningToast : showErrorToast)(found.text);
    void run(async () => {
      const reply = await typed
        .send(async () => send(values, { ...late, ...saved }), isSaved)
        .catch((error: unknown) => {
          logFailure('Saving failed:', error);
          return undefined;
        });
      noteReply(reply);
      if (!reply || !isSaved(reply)) {
        const reasons = reasonsIn(reply?.data);
        setRefusal(reasons);
        setFault(refusedField(reply?.data as ApiEnvelope | undefined) as Fault<T> | undefined);
        return showErrorMessages(toastsReasons ? reasons : null, failedText);
      }
      // Only what was entered: the late values go on following what is read.
      setSaved(form);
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
      setForm(record);
      setSaved(record);
      setFault(undefined);
      setRefusal([]);
    },
    /** Changes some fields; after a wait, what they become is best made of the newest ones. */
    set: (part: Partial<T> | ((newest: T) => Partial<T>)) => {
      if (typeof part !== 'function') setFault((old) => (old && old.field in part ? undefined : old));
      setForm((old) => ({ ...old, ...(typeof part === 'function' ? part(old) : part) }));
    },
    /** For inputs that bear their field's name. */
    change: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>) => {
      setFault((old) => (old?.field === event.target.name ? undefined : old));
      change(event);
    },
    fault,
    /** The server's own reasons for the last refusal. */
    refusal,
    busy,
    isChanged,
    submit,
    /** Asks before entries are thrown away. What is being saved stays: the answer belongs to this record. */
    mayClose: async (): Promise<boolean> => !busy && mayDiscard(isChanged),
  };
}

export type RecordForm<T extends object> = ReturnType<typeof useRecordForm<T>>;
