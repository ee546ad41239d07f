/*
 * Holds the details of a lead while they are edited and hands each change to leadChanges, which
 * does the saving outside the component. A change goes into the local state for the fields and
 * into leadChanges for the server; text is flushed after a delay or on leaving the field, choices
 * at once. Opening on the first render and closing on unmount frame all of this.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { isLeadGone, useLeadCallErrors } from '../leadCallErrors';
import { leadChanges } from '../saving/LeadChanges';
import { useDebouncedSave } from '../saving/useDebouncedSave';

export type DetailField = 'name' | 'mobile' | 'contactPerson' | 'email' | 'language';

type Details = Record<DetailField, string> & { countryId?: number; stateId?: number; tagIds: number[] };

/**
 * Missing texts become empty ones, as the inputs need a string; a missing country or state becomes
 * undefined.
 */
const detailsOf = (row: LeadCallRow): Details => ({
  name: row.companyName ?? '',
  mobile: row.mobile ?? '',
  contactPerson: row.contactPerson ?? '',
  email: row.email ?? '',
  language: row.language ?? '',
  countryId: row.countryId ?? undefined,
  stateId: row.stateId ?? undefined,
  tagIds: row.tags.map(({ id }) => id),
});

/** The details of a lead as they are typed; they save themselves. */
export function useLeadDetails(
  row: LeadCallRow,
  onSaved: (row: LeadCallRow) => void,
  onGone: (leadId: number) => void,
) {
  const { leadId } = row;
  const showError = useLeadCallErrors();
  const onFailed = (failure: unknown) => {
    showError(failure);
    if (isLeadGone(failure)) onGone(leadId);
  };
  // leadChanges keeps the callbacks it got on opening. Through this ref they reach those of the
  // latest render.
  const host = useRef({ onSaved, onFailed });
  useEffect(() => {
    host.current = { onSaved, onFailed };
  });
  // Runs on the first render only: later rows don't overwrite what is typed, and another lead
  // needs a mount of its own.
  const [details, setDetails] = useState(() =>
    // The host outlives the drawer: a save may end after it was closed.
    leadChanges.open(leadId, detailsOf(row), {
      onSaved: (saved) => host.current.onSaved(saved),
      onFailed: (failure) => host.current.onFailed(failure),
    }),
  );
  const status = useSyncExternalStore(leadChanges.subscribe, () => leadChanges.statusOf(leadId));
  const { schedule, flush } = useDebouncedSave(() => leadChanges.flush(leadId));
  useEffect(() => () => void leadChanges.close(leadId), [leadId]);

  const change = (fields: Partial<Details>) => {
    setDetails((old) => ({ ...old, ...fields }));
    leadChanges.change(leadId, fields);
    // No value is passed, as leadChanges already has the fields; only the time of the flush is
    // set.
    schedule(undefined);
  };
  const isNameMissing = !details.name.trim();

  return {
    details,
    isNameMissing,
    status,
    flush,
    setText: (field: DetailField, text: string) => {
      // A blank name is shown but not sent. Typing "Ab" and deleting it withdraws the waiting
      // name, while changes to other fields stay.
      if (field === 'name' && !text.trim()) {
        // The letters that stood there a moment ago are no name either.
        leadChanges.withdraw(leadId, 'name');
        setDetails((old) => ({ ...old, name: text }));
      } else change({ [field]: text });
    },
    setCountry: (countryId: number | undefined) => {
      if (!countryId || countryId === details.countryId) return;
      // A state belongs to its country, so a new country clears it in the same change. Choosing
      // the same country again is ignored above and keeps the state.
      change({ countryId, stateId: undefined });
      flush();
    },
    setState: (stateId: number | undefined) => {
      if (!stateId || stateId === details.stateId) return;
      change({ stateId });
      flush();
    },
    setTags: (tagIds: number[]) => {
      change({ tagIds });
      flush();
    },
  };
}
