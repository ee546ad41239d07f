/*
 * Plays a user and a colleague who change one record at the same time, on plain objects without a
 * form. `edited` builds a draft, `sent` notes what is on its way and `settled` cuts it down to
 * what still differs. `over` then gives the record as the user would see it, and `changedTwice`
 * the fields that clash. None of them alters its arguments, so each step has to go on with the
 * draft that the last one returned.
 */
import { expect, it } from 'vitest';
import { changedTwice, edited, isChanged, over, sent, settled, type Draft } from './draft';

interface Job {
  title?: string;
  minutes?: number;
  status?: number | null;
  country?: number;
  state?: number;
  people?: { id?: number; userId: number }[];
}
/**
 * A change to one pulls the other into the draft: typing state 12 also holds country at 1, so a
 * colleague's 2 and 21 clash in both.
 */
const together = [['country', 'state']] as const;
const people = (...ids: number[]) => ids.map((userId) => ({ id: userId * 10, userId }));
const opened: Job = { title: 'Audit', minutes: 60, status: 1, country: 1, state: 11, people: people(1, 2) };

/** Each step is one change by hand. */
const typed = (...steps: Partial<Job>[]) =>
  steps.reduce<Draft<Job>>(
    (draft, step) => edited(draft, opened, { ...over(opened, draft, together), ...step }, together),
    {},
  );

// Each row: what is typed here, what the colleague stored, what the user then sees, and which
// fields clash. Minutes typed as 0 and put back to 60 leave the draft, so the colleague's 145
// shows.
it.each<[string, Partial<Job>[], Partial<Job>, Partial<Job>, (keyof Job)[]]>([
  ['nothing', [], { title: 'Theirs' }, { title: 'Theirs' }, []],
  ['another field', [{ title: 'Mine' }], { status: 6 }, { title: 'Mine', status: 6 }, []],
  ['the same field', [{ status: 2 }], { status: 6 }, { status: 2 }, ['status']],
  ['the same field alike', [{ status: 2 }], { status: 2 }, { status: 2 }, []],
  ['a figure typed and put back', [{ minutes: 0 }, { minutes: 60 }], { minutes: 145 }, { minutes: 145 }, []],
  ['a text emptied and put back', [{ title: '' }, { title: 'Audit' }], { title: 'T' }, { title: 'T' }, []],
  [
    'half of a pair',
    [{ state: 12 }],
    { country: 2, state: 21 },
    { country: 1, state: 12 },
    ['country', 'state'],
  ],
  ['a list', [{ people: people(1, 2, 3) }], { people: people(2, 4) }, { people: people(2, 4, 3) }, []],
])('lays what was changed here over the newest record: %s', (_, steps, theirs, expected, twice) => {
  const newest = { ...opened, ...theirs };
  const draft = typed(...steps);
  expect(over(newest, draft, together)).toEqual({ ...newest, ...expected });
  expect(changedTwice(draft, newest, together).sort()).toEqual(twice);
  // Once it is told, the user's own is what he wants.
  expect(changedTwice(settled(draft, newest, together), newest, together)).toEqual([]);
  // Settling moves only what counts as known, never what is shown.
  expect(over(newest, settled(draft, newest, together), together)).toEqual({ ...newest, ...expected });
});

it('knows what was sent for its own when the answer was lost, and what is typed back then for a change', () => {
  const again = (draft: Draft<Job>, step: Partial<Job>) =>
    edited(draft, opened, { ...over(opened, draft), ...step });
  const lost = sent(typed({ title: 'Audit 2026 ' }));
  const stored = { ...opened, title: 'Audit 2026' };
  expect(changedTwice(again(lost, { title: 'Audit 2027' }), stored)).toEqual([]);
  // Sending made two known values, which keeps the entry although "Audit" is what the form was
  // opened with. Dropped, it would let "Audit 2026" show again.
  expect(over(stored, again(lost, { title: 'Audit' })).title).toBe('Audit');
});

it('keeps after a save what was typed since, and nothing else', () => {
  const pressed = typed({ title: 'Mine', status: 2 });
  const stored = over(opened, pressed);
  const since = edited(sent(pressed), opened, { ...stored, title: 'Mine, too' });
  // Status is stored as 2 and falls out; the title now counts from "Mine", no longer from "Audit".
  expect(settled(since, stored)).toEqual({ title: { now: 'Mine, too', known: ['Mine'] } });
  expect(isChanged(settled(sent(pressed), stored), stored)).toBe(false);
});

it('knows for its own what was sent while the saves before were answered', () => {
  const steps = [{ title: 'Mine' }, { minutes: 10 }, { minutes: 20 }, { minutes: 30 }, { minutes: 40 }];
  const pressed: Draft<Job>[] = [];
  let draft: Draft<Job> = {};
  for (const step of steps) {
    pressed.push(edited(draft, opened, { ...over(opened, draft), ...step }));
    // Nothing is answered yet, so the known minutes grow to 60, 10, 20, 30, 40.
    draft = sent(pressed.at(-1)!);
  }
  for (const answered of pressed.slice(0, -1)) {
    const stored = over(opened, answered);
    // The answer for 10 leaves 10, 20, 30, 40 as known: later saves may still be stored.
    draft = settled(draft, stored, [], answered);
    expect(changedTwice(draft, { ...stored, minutes: 40 })).toEqual([]);
    expect(
      changedTwice(edited(draft, stored, { ...stored, minutes: 50 }), { ...stored, minutes: 40 }),
    ).toEqual([]);
  }
  expect(settled(draft, over(opened, draft), [], pressed.at(-1))).toEqual({});
});

it('brings back nobody whom a colleague has taken out, though the places have changed', () => {
  const ranked = (...ids: number[]) => ids.map((reviewerId, at) => ({ reviewerId, heirarchyLevel: at + 1 }));
  const opened = { reviewers: ranked(1, 2, 3) };
  const draft = edited({}, opened, { reviewers: ranked(2, 3) });
  // Reviewer 2 moved from level 2 to 1 here, which must not pass for a new entry.
  expect(over({ reviewers: ranked(1, 3) }, draft).reviewers.map(({ reviewerId }) => reviewerId)).toEqual([3]);
});

it('leaves out who was taken off the list by either side', () => {
  const draft = typed({ people: people(2, 3) });
  // 1 was taken off here and 2 by the colleague; 3, added here, follows their 4.
  expect(over({ ...opened, people: people(1, 4) }, draft).people).toEqual(people(4, 3));
});
