/*
 * Holds each change open until the test ends it, so that the log shows when inTurn lets the next
 * one go.
 */
import { expect, it } from 'vitest';
import { inTurn } from './inTurn';

it('sends the next change of a record when the one before has ended, well or badly', async () => {
  const log: string[] = [];
  const ends: Record<string, (isWell: boolean) => void> = {};
  const change = (record: string, name: string) =>
    inTurn(record, () => {
      log.push(name);
      return new Promise<string>((resolve, reject) => {
        ends[name] = (isWell) => (isWell ? resolve(name) : reject(new Error(name)));
      });
    });
  const first = change('task 1', 'first');
  const second = change('task 1', 'second');
  const third = change('task 1', 'third');
  void change('task 2', 'other');
  // The first change of a record is sent within the call itself, so nothing is awaited yet.
  expect(log).toEqual(['first', 'other']);
  ends.first?.(false);
  await expect(first).rejects.toThrow('first');
  // A failure lets the next one go too, but only in a later microtask, hence the poll.
  await expect.poll(() => log).toEqual(['first', 'other', 'second']);
  ends.second?.(true);
  expect(await second).toBe('second');
  await expect.poll(() => log.at(-1)).toBe('third');
  ends.third?.(true);
  await third;
});
