import { onLoginChange } from '../session/loginStore';
import { mapOfUser } from '../session/mapOfUser';
import { watchedValue } from '../state/watchedValue';
import { edited, isChanged, joined, over, sent, settled, type Draft } from './draft';

export interface TypedRow<T> {
  /** Over which it was typed. */
  record: T;
  draft: Draft<T>;
  /** Names exactly these entries, so that what is created of them is stored once. */
  requestId: string;
}

/** How a save has ended. */
export interface RowOutcome<T> {
  isStored: boolean;
  /** What the user knows to be stored by now; nothing after a lost answer. */
  known?: T;
}

/** A draft for each row of a sheet: it outlasts the row in sight, the sheet and the window. */
export function rowDraftsOf<T extends object>(name: string) {
  const rows = mapOfUser<number, TypedRow<T>>(name, joined);
  /** On their way to the server, though their sheet was left meanwhile. */
  const sending = mapOfUser<number, true>();
  const shown = watchedValue(() => ({
    typed: new Map(rows()),
    saving: new Set(sending().keys()),
  }));
  const show = shown.refresh;
  onLoginChange(show);

  return {
    get: shown.get,
    useRows: shown.useValue,

    type(id: number, record: T, typed: Partial<T>): void {
      const draft = rows().get(id)?.draft ?? {};
      const next = edited(draft, record, { ...over(record, draft), ...typed });
      // Typed back while it is sent, it is a change of what is stored then.
      const isTyped = isChanged(next, record) || sending().has(id);
      if (isTyped) rows().set(id, { record, draft: next, requestId: crypto.randomUUID() });
      else rows().delete(id);
      show();
    },

    /** What is not the user's own entry. */
    fillIn(id: number, edit: (record: T) => T): void {
      const row = rows().get(id);
      if (row) rows().set(id, { ...row, record: edit(row.record) });
      show();
    },

    discard(id: number): void {
      rows().delete(id);
      show();
    },

    /** What is typed until the answer comes stays typed. */
    async send(id: number, save: (row: TypedRow<T>) => Promise<RowOutcome<T> | undefined>): Promise<boolean> {
      // Somebody else may have signed in by the time the answer comes.
      const [mine, underWay] = [rows(), sending()];
      const row = mine.get(id);
      if (!row) return false;
      mine.set(id, { ...row, draft: sent(row.draft) });
      underWay.set(id, true);
      show();
      try {
        const { isStored = false, known } = (await save(row)) ?? {};
        const left = mine.get(id);
        if (left && known) {
          const draft = settled(left.draft, known);
          if (Object.keys(draft).length > 0) mine.set(id, { ...left, draft });
          else mine.delete(id);
        }
        return isStored;
      } finally {
        underWay.delete(id);
        show();
      }
    },
  };
}
