import type { AnswerRow } from '../store/rows';
import type { Table } from '../store/Table';
import { Reply } from './reply';

const KEPT_MS = 7 * 24 * 3_600_000;

/**
 * What was answered to requests with an id. One whose answer got lost comes again under the same id: it is answered as
 * the first time and not carried out twice.
 */
export class FirstAnswers {
  constructor(private rows: Table<AnswerRow>) {}

  /** Gives the answer, and whether it is an old one. */
  async once(userId: number, requestId: string, work: () => unknown): Promise<[unknown, boolean]> {
    const known = this.rows.of(userId);
    const first = known.find((row) => row.requestId === requestId);
    if (first) return [JSON.parse(first.answer), true];
    const answer = await work();
    // What isn't a plain success may go well the next time.
    if (answer instanceof Reply) return [answer, false];
    known.filter(({ at }) => at < Date.now() - KEPT_MS).forEach(({ id }) => this.rows.remove(id));
    this.rows.add({ userId, requestId, at: Date.now(), answer: JSON.stringify(answer ?? null) });
    return [answer, false];
  }
}
