import { mapOfUser } from '../session/mapOfUser';
import type { Sent } from './findSent';

/** One entry in one form. What of it was sent and not answered is forgotten with it. */
export interface Entry {
  unanswered: readonly Sent[];
}

interface Saving {
  entry: Entry;
  /** What had no answer when the save began: what is lost during it is no older version of what follows. */
  earlier: readonly Sent[];
  outcomes: Set<'answered' | 'lost'>;
}
const running = new Set<Saving>();
const withoutForm: Saving = { entry: { unanswered: [] }, earlier: [], outcomes: new Set() };

/** Runs a save of the entry. When all that it sent was answered, tries with other content are over as well. */
export async function saveEntry<R>(entry: Entry, save: () => Promise<R>): Promise<R> {
  const saving: Saving = { entry, earlier: entry.unanswered, outcomes: new Set() };
  running.add(saving);
  try {
    return await save();
  } finally {
    running.delete(saving);
    if (saving.outcomes.has('answered') && !saving.outcomes.has('lost')) entry.unanswered = [];
  }
}

/** What the entries that are being saved now have sent before under this content, and the way to note how it goes on. */
export function openSending(content: string) {
  const savings = running.size > 0 ? [...running] : [withoutForm];
  const forget = (sent: Pick<Sent, 'content'>) => {
    for (const { entry } of savings)
      entry.unanswered = entry.unanswered.filter((one) => one.content !== sent.content);
  };
  return {
    before: savings.flatMap(({ entry }) => entry.unanswered).find((one) => one.content === content),
    /** Perhaps the same entry, as it was before the user changed it. */
    others: savings.flatMap(({ entry, earlier }) =>
      earlier.filter((one) => one.content !== content && entry.unanswered.includes(one)),
    ),
    begin: (sent: Sent) => {
      forget(sent);
      for (const { entry } of savings) entry.unanswered = [...entry.unanswered, sent];
    },
    end: (outcome: 'answered' | 'lost') => {
      savings.forEach(({ outcomes }) => outcomes.add(outcome));
      if (outcome === 'answered') forget({ content });
    },
    forget,
  };
}

const kept = mapOfUser<string, readonly Sent[]>('sent');

/** For work that outlasts its form and the window: whoever clears it calls `forgetEntry`. */
export function keptEntry(name: string): Entry {
  const mine = kept();
  return {
    get unanswered() {
      return mine.get(name) ?? [];
    },
    set unanswered(sent) {
      if (sent.length > 0) mine.set(name, sent);
      else mine.delete(name);
    },
  };
}

export const forgetEntry = (name: string): void => void kept().delete(name);
