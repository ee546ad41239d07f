import { useCallback, useMemo, useRef, useState } from 'react';
import { mergeRow, type LeadCallRow } from '@/core/rules/leadCall';
import { getCallDashboard } from '../leadCallService';
import { useSavedRows } from '../savedRows';
import { useCallRead } from '../useCallRead';

/** What a search among all leads has found. */
export interface PhoneLookup {
  phone: string;
  rows: LeadCallRow[];
}

const none: LeadCallRow[] = [];

/** A day's call list and, for as long as it is in force, what was looked up beside it. */
export function useCallList(day: string, userId: number | undefined) {
  const [lookup, setLookup] = useState<PhoneLookup>();
  /** What was changed while the list is read: the reply may not know it yet. */
  const changed = useRef(new Map<number, LeadCallRow>());

  const list = useCallRead(`${day} ${userId ?? 0}`, async () => {
    changed.current = new Map();
    const rows = await getCallDashboard(day, userId);
    return rows.map((row) => {
      const newer = changed.current.get(row.leadId);
      return newer ? mergeRow(row, newer) : row;
    });
  });

  const { setData, reload } = list;
  const applyUpdate = useCallback(
    (updated: LeadCallRow) => {
      changed.current.set(updated.leadId, updated);
      const merge = (rows: LeadCallRow[]) =>
        rows.map((row) => (row.leadId === updated.leadId ? mergeRow(row, updated) : row));
      setData((rows) => rows && merge(rows));
      setLookup((found) => found && { ...found, rows: merge(found.rows) });
    },
    [setData],
  );

  useSavedRows(applyUpdate);

  /** Takes a lead off the list that was deleted elsewhere: nothing can be done with it any more. */
  const removeLead = useCallback(
    (leadId: number) => {
      const others = (rows: LeadCallRow[]) => rows.filter((row) => row.leadId !== leadId);
      setData((rows) => rows && others(rows));
      setLookup((found) => found && { ...found, rows: others(found.rows) });
    },
    [setData],
  );

  const isLookup = lookup !== undefined;
  const endLookup = useCallback(() => {
    setLookup(undefined);
    // What was agreed with a lead that was found may have put it on the list.
    if (isLookup) void reload();
  }, [isLookup, reload]);

  const setRows = (next: LeadCallRow[]) => {
    setData(next);
    // The reply that is on its way is older.
    if (list.loading) void list.reload();
  };

  const rows = list.data ?? none;
  const source = lookup?.rows ?? rows;
  const byId = useMemo(() => new Map([...source, ...rows].map((row) => [row.leadId, row])), [source, rows]);
  return { ...list, rows, setRows, source, byId, lookup, setLookup, endLookup, applyUpdate, removeLead };
}
