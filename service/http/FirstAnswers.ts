import type { WholeTables } from '../store/Database';
import type { Table } from '../store/Table';
import { Reply } from './reply';

const KEPT_MS = 7 * 24 * 3_600_000;

/** Of a password, key or token nothing is kept. */
const withoutSecrets = (name: string, value: unknown) =>
  /password|secret|token|apikey/i.test(name) ? undefined : value;

/**
 * What was answered to requests with an id. One whose answer got lost comes again under the same id: it is answered as
 * the first time and not carried out twice.
 */
export class FirstAnswers {
  constructor(private tables: WholeTables) {}

  async once(userId: number, address: string, requestId: string, work: () => unknown): Promise<unknown> {
    const { answers } = this.tables;
    const request = `${address} ${requestId}`;
    const first = answers.of(userId).find((row) => row.request === request);
    // What was deleted since is made anew: whoever sends it again sees that it isn't there.
    const isThere = first && (!first.made || this.tableOf(first.made.kind).get(first.made.id));
    if (isThere) return JSON.parse(first.answer);
    const answer = await work();
    // What isn't a plain success may go well the next time.
    if (answer instanceof Reply) return answer;
    const old = answers.all().filter((row) => row === first || row.at < Date.now() - KEPT_MS);
    old.forEach(({ id }) => answers.remove(id));
    const kept = JSON.stringify(answer ?? null, withoutSecrets);
    answers.add({ userId, request, at: Date.now(), answer: kept, made: this.madeBy(answer) });
    return answer;
  }

  private tableOf(kind: string) {
    return this.tables[kind as keyof WholeTables] as unknown as Table<{ id: number }>;
  }

  /** The record that an answer tells of. */
  private madeBy(answer: unknown) {
    const { id = 0, model } = (answer ?? {}) as { id?: number; model?: { id?: number } };
    const madeId = model?.id ?? id;

    const kind = Object.keys(this.tables).find((one) => this.tableOf(one).isNew(madeId));
    return kind ? { kind, id: madeId } : undefined;
  }
}
