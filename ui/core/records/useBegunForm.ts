import i18next from 'i18next';
import { useEffect, useMemo, useState } from 'react';
import { showInfoToast } from '../feedback/toasts';
import { useFormFields } from '../hooks/useFormFields';
import { begunWork } from '../http/begunWork';
import { getUserId } from '../session/loginStore';
import { isPageBroken, noteBack, noteDrawn } from './brokenPage';
import { changesOf } from './changesOf';
import { isSameRecord } from './isSameRecord';
import { isTheirs } from './isTheirs';
import { onGivenUp } from './useAskBeforeBack';
import { warnOfChangedMeanwhile } from './warnOfChangedMeanwhile';
import type { Figures } from './withChanges';

/** What is typed in the form of a record, and what it was typed over. */
interface Typed<T> {
  now: Partial<T>;
  from: Partial<T>;
}

/** What is typed in the forms of one kind. It is written down readable: never for one with a password. */
export const begunForms = <T extends object>(name: string) =>
  begunWork<Typed<T>>(name, (one, other) => ({
    now: { ...one.now, ...other.now },
    from: { ...one.from, ...other.from },
  }));
export type BegunForms<T extends object> = ReturnType<typeof begunForms<T>>;

interface Opening<T> {
  form: T;
  /** What it is compared with. */
  opened: T;
  /** Something was left in it. */
  isBack: boolean;
  /** Someone else has stored something else in the same fields since. */
  isOverTheirs?: boolean;
}

/** A field that was emptied is written down as well. */
export const valuesOf = <T extends object>(record: T, fields: object) =>
  Object.fromEntries(
    Object.keys(fields).map((field) => [field, record[field as keyof T] ?? null]),
  ) as Partial<T>;

export function useToldOfChangesBack({
  isBack,
  isOverTheirs,
}: Pick<Opening<never>, 'isBack' | 'isOverTheirs'>): void {
  useEffect(() => {
    if (isBack) showInfoToast(i18next.t('records.changesBack'));
    if (isOverTheirs) warnOfChangedMeanwhile([i18next.t('leadCalls.row.details')]);
  }, [isBack, isOverTheirs]);
}

/**
 * What is typed in a form comes back with its next opening when the session, the window or the computer ended before
 * it was stored. A record without an id is a new one, `of` the kind that its form makes.
 */
export function useBegunForm<T extends object>(forms: BegunForms<T> | undefined, id?: number, of = 'new') {
  const [newKey] = useState(
    () => forms?.list().findLast(([key]) => key.startsWith(`${of} `))?.[0] ?? `${of} ${crypto.randomUUID()}`,
  );
  const key = id ? String(id) : newKey;
  // Whoever closes the form while signed in has given up what is typed.
  useEffect(
    () => () => {
      if (getUserId() && !isPageBroken()) forms?.keep(key, undefined);
    },
    [forms, key],
  );
  useEffect(() => onGivenUp(() => forms?.keep(key, undefined)), [forms, key]);
  return useMemo(
    () => ({
      /** The record with what was left typed in its form; `known` when not all of it is in the form itself. */
      over: (record: T, known: Partial<T> = record): Opening<T> => {
        const left = forms?.get(key);
        const form = { ...record, ...left?.now };
        // It was stored after all when the window ended before the answer.
        if (!left || isSameRecord(form, record)) return { form: record, opened: record, isBack: false };
        noteBack(left, () => forms?.keep(key, undefined));
        const opened = { ...record, ...left.from };
        const isOverTheirs =
          Boolean(id) &&
          Object.keys(left.now).some((field) => field in known && isTheirs(field, known, opened, form));
        return { form, opened, isBack: true, isOverTheirs };
      },
      /** To be called at each drawing, once the record is read. */
      keep: (form: T, opened: T, figures?: Figures<T>) => {
        if (!forms) return;
        const left = forms.get(key);
        if (left) noteDrawn(left);
        if (isSameRecord(form, opened)) return forms.keep(key, undefined);
        const changes = changesOf(form, opened, figures);
        forms.keep(key, { now: valuesOf(form, changes), from: valuesOf(opened, changes) });
      },
      /** It may come back until the answer is there. */
      send: <R>(save: () => Promise<R>, isStored: (reply: R) => boolean) =>
        forms ? forms.send(key, save, isStored) : save(),
    }),
    [forms, key, id],
  );
}

interface Begun<T extends object> {
  forms: BegunForms<T>;
  /** None for a new record. */
  id?: number;
  /** Tells apart new records that are made for different things. */
  of?: string;
  /** What only comes back together, such as work and its day. */
  figures?: Figures<T>;
}

/** The values of a form, with what was left typed in it. */
export function useBegunValues<T extends object>({ forms, id, of, figures }: Begun<T>, start: () => T) {
  const begun = useBegunForm(forms, id, of);
  const [left] = useState(() => begun.over(start()));
  useToldOfChangesBack(left);
  const { form: values, setForm: setValues, change } = useFormFields(left.form);
  const [opened, setOpened] = useState(left.opened);
  useEffect(() => begun.keep(values, opened, figures));
  return {
    values,
    setValues,
    /** For inputs that bear their field's name. */
    change,
    opened,
    setOpened,
    isChanged: !isSameRecord(values, opened),
    send: begun.send,
  };
}
