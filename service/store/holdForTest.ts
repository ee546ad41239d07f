import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

/** Holds a data file for a while, as a backup does; in a thread of its own, since whoever saves stands still. */
export async function holdForTest(path: string, ms: number) {
  const code = `const file = new (require('libsql'))(${JSON.stringify(path)});
    file.exec('BEGIN IMMEDIATE');
    require('node:worker_threads').parentPort.postMessage('held');
    setTimeout(() => file.exec('COMMIT'), ${ms});`;
  await once(new Worker(code, { eval: true }), 'message');
}
