/*
 * Runs a calling session over the list of one day: it offers a lead, takes the outcome of the
 * call, stores it and goes on to the next lead. The rows live in the call list, while the queue
 * holds only ids and a place, so the lead shown is looked up anew on each render. An outcome goes
 * from pick, or from pick and then confirm when a follow-up date is needed, through record to the
 * server; the answer then updates the list and the queue.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useToday } from '@/core/hooks/useToday';
import { dateToUtcIso, utcToday } from '@/core/rules/callDays';
import {
  callStatusText,
  LeadCallStatus,
  needsFollowUpDate,
  type CallStatusUpdate,
  type LeadCallRow,
} from '@/core/rules/leadCall';
import { isLeadGone, useLeadCallErrors } from '../leadCallErrors';
import { updateLeadCallStatus } from '../leadCallService';
import { noteTemplateOf, toActivityInput, type ActivityEntry } from '../outcomes/activityEntry';
import { useLeadNote } from '../saving/useLeadNote';
import type { CallQuickFilter } from '../sheet/callStats';
import { useCallList } from '../sheet/useCallList';
import { afterOutcome, makeQueue, step, withoutLead, type CallQueue } from './callQueue';
import type { OutcomeVariant } from './outcomes';

/** The second press of a double one must not be taken for the outcome of the next lead. */
const SETTLE_MS = 400;

/** One lead at a time from today's list: which one stands there, and what came of the call. */
export function useCallingMode() {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const today = useToday(utcToday);
  const [day, setDay] = useState(today);
  const list = useCallList(day, undefined);
  const [filter, setFilter] = useState<CallQuickFilter>();
  // The queue carries its day: once the day changes, the old queue is no longer offered and
  // another is made when the new rows are there.
  const [state, setState] = useState<{ day: string; queue: CallQueue }>();
  const { busy, run } = useOneAtATime();
  /** The outcome whose follow-up is being agreed. */
  const [asked, setAsked] = useState<LeadCallStatus>();
  const [recorded, setRecorded] = useState('');

  // A follow-up that is being agreed belongs to the lead that stands there.
  if (day !== today && asked === undefined && !busy) setDay(today);
  if (list.data && state?.day !== day) setState({ day, queue: makeQueue(list.data, filter) });
  const queue = state?.day === day ? state.queue : undefined;
  // At the end of the queue there is no id, so 0 is looked up and no lead stands there.
  const row: LeadCallRow | undefined = list.byId.get(queue?.ids[queue.at] ?? 0);
  const leadId = row?.leadId ?? 0;
  const note = useLeadNote(leadId);

  const shownAt = useRef(0);
  // Before the lead can be seen, or once more: a second press must not fall into the moment between.
  useLayoutEffect(() => {
    shownAt.current = Date.now();
  }, [leadId, queue]);

  // Works on the newest queue, since a save may end several renders after it began.
  const changeQueue = (change: (queue: CallQueue) => CallQueue) =>
    setState((old) => old && { ...old, queue: change(old.queue) });

  const reload = async () => {
    // The lead shown keeps its place if the new queue still has it, otherwise the first one stands
    // there. The leads already called are forgotten, as makeQueue starts with none.
    const rows = await list.reload();
    if (rows) changeQueue(() => makeQueue(rows, filter, leadId));
  };
  const toggleFilter = (key: CallQuickFilter) => {
    // The new filter is passed on by hand, because the state still holds the old one until the
    // next render. Setting a filter starts at its first lead; taking it off stays with the lead
    // shown.
    const next = filter === key ? undefined : key;
    setFilter(next);
    changeQueue(() => makeQueue(list.rows, next, next ? undefined : leadId));
  };

  const record = (
    called: LeadCallRow,
    callStatus: LeadCallStatus,
    makeInput: () => Promise<Omit<CallStatusUpdate, 'callStatus'>>,
  ) => {
    const add = async (): Promise<boolean> => {
      try {
        // The input is made inside the try, so that a failure there is shown like one of the
        // request. An answer without a row leaves the list as it is, but the lead counts as
        // called.
        const updated = await updateLeadCallStatus(called, { callStatus, ...(await makeInput()) });
        if (updated) list.applyUpdate(updated);
        setAsked(undefined);
        const status = t(callStatusText(callStatus));
        setRecorded(t('leadCalls.quickUpdate.saved', { status, company: called.companyName }));
        changeQueue((old) => afterOutcome(old, called.leadId, updated));
        return true;
      } catch (failure) {
        showError(failure);
        if (isLeadGone(failure)) {
          setAsked(undefined);
          changeQueue((old) => withoutLead(old, called.leadId));
          list.removeLead(called.leadId);
        }
        // Since the failure ends here, false is what tells note.save that nothing was stored.
        // Unless the lead is gone, the question about the follow-up stays open for another
        // attempt.
        return false;
      }
    };
    return run(() => note.save({ add }, Boolean), called.leadId);
  };

  const pick = (status: LeadCallStatus, variant?: OutcomeVariant) => {
    // A press 250 ms after the lead appeared is dropped, one after 400 ms counts.
    if (!row || busy || Date.now() - shownAt.current < SETTLE_MS) return;
    if (needsFollowUpDate(status)) {
      setAsked(status);
      return;
    }
    // A typed note wins; one of mere spaces gives way to the template.
    const template = variant ? t(`leadCalls.quickUpdate.note.${variant}`) : noteTemplateOf(status, t);
    const input = { activityDate: dateToUtcIso(utcToday()), note: note.value.note.trim() || template };
    void record(row, status, () => Promise.resolve(input));
  };
  const confirm = (entry: ActivityEntry) => {
    if (row && asked !== undefined) void record(row, asked, () => toActivityInput(row, asked, entry, t));
  };
  const cancel = () => setAsked(undefined);
  const move = (by: 1 | -1) => {
    if (!busy) changeQueue((old) => step(old, by));
  };

  return {
    list,
    queue,
    row,
    filter,
    note,
    isSaving: busy,
    asked,
    recorded,
    reload,
    toggleFilter,
    pick,
    confirm,
    cancel,
    move,
  };
}
