/*
 * Starts the local service from command line options, prints where it listens and the sample
 * log-ins, then waits for a signal or for its parent process to go. A failed start is told on the
 * console and to the parent, and the process exits with 1; an orderly end closes the service first
 * and exits with 0.
 */
import { parseArgs } from 'node:util';
import { sampleLogins, samplePassword } from './sample/sampleLogins';
import { startService } from './startService';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '5181' },
    data: { type: 'string' },
    ui: { type: 'string' },
    tasks: { type: 'string' },
    clients: { type: 'string' },
    switches: { type: 'boolean', default: false },
  },
});

const service = await startService({
  port: Number(values.port),
  dataFile: values.data,
  uiDir: values.ui,
  tasks: values.tasks ? Number(values.tasks) : undefined,
  clients: values.clients ? Number(values.clients) : undefined,
  switches: values.switches,
}).catch(async (failure: Error) => {
  const fault = failure.message;
  console.error(`The local service could not start: ${fault}`);
  // Whoever started us has a window to show it in.
  await new Promise((sent) => (process.send ? process.send({ fault }, sent) : sent(null)));
  // Comes only after the send has called back, since exiting earlier could lose the message.
  process.exit(1);
});

const logins = Object.values(sampleLogins).map(({ userName, about }) => `  ${userName.padEnd(8)} ${about}`);
console.log(
  `Kestrova's local service is ready at ${service.url}
Sample log-ins, password ${samplePassword()}:
${logins.join('\n')}`,
);

let isEnding = false;
const end = async () => {
  // Several of these events may come for one stop, and the service must be closed just once.
  if (isEnding) return;
  isEnding = true;
  await service.close();
  process.exit(0);
};
process.on('SIGINT', end);
process.on('SIGTERM', end);
// Whoever started us is gone: left alone we would keep the port from the next start.
process.on('disconnect', end);
