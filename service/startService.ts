/*
 * Puts the whole service together: opens or makes the data, sets up sessions, routes and the HTTP
 * server, and returns its address with a way to stop it. The API, the sessions and the daily
 * schedules share one set of tables. Order matters: the lock comes before the data file, the rows
 * are made or renewed before the server listens, and the address is known only after that.
 * Stopping goes the other way round, with the lock released last.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { ACCESS_SECONDS, REFRESH_SECONDS, Sessions } from './access/Sessions';
import { answerApi } from './http/answerApi';
import { FirstAnswers } from './http/FirstAnswers';
import { Router } from './http/router';
import { serveUi } from './http/serveUi';
import { allDeletions } from './allDeletions';
import { allRoutes } from './allRoutes';
import { giveRoles } from './admin/door';
import { giveBillingCompanies, settleBillingStatuses } from './billing/door';
import { makeDatabase } from './makeDatabase';
import { makeSample } from './sample/makeSample';
import { joinHeartbeats } from './shared/heartbeats';
import { DataFile } from './store/DataFile';
import { DataLock } from './store/DataLock';
import { FileStore } from './store/FileStore';
import { makeTransaction } from './store/makeTransaction';
import { runEveryDay } from './tasks/schedules/runMissedDays';
import { Switches } from './http/Switches';
import { switchRoutes } from './switchRoutes';

export interface ServiceOptions {
  /** 0 takes any free port. */
  port?: number;
  /** Kept in memory only when absent. Uploaded files lie in a folder beside it. */
  dataFile?: string;
  /** Tasks of the sample, made when there is no data file yet. */
  tasks?: number;
  /**
   * Has no default here, unlike tasks: makeSample gets it as given, also when undefined.
   */
  clients?: number;
  /** The built UI, served at "/". */
  uiDir?: string;
  /** Offers the test switches at "/api/__switches". */
  switches?: boolean;
  accessSeconds?: number;
  refreshSeconds?: number;
}

export interface RunningService {
  url: string;
  port: number;
  close: () => Promise<void>;
}

function readUrl(address = '/'): URL | undefined {
  // An address that begins with "//" would otherwise name another host.
  const whole = `http://service.local${address}`;
  // An address that can't be parsed gives undefined, which ends as a 404 instead of an exception.
  // "//secret.txt" keeps service.local as its host and has "//secret.txt" as its path.
  return URL.canParse(whole) ? new URL(whole) : undefined;
}

export async function startService(options: ServiceOptions = {}): Promise<RunningService> {
  const { port = 0, dataFile, tasks = 400, clients, uiDir } = options;
  const database = makeDatabase();
  const { tables } = database;
  // Taken before the file is opened, so two services don't work on it at once.
  const lock = dataFile ? new DataLock(dataFile) : undefined;
  const file = dataFile ? new DataFile(dataFile, database) : undefined;
  const files = new FileStore(dataFile && `${dataFile}.files`);
  // False for a service in memory and for a new data file; both then get the sample.
  const isRestored = file?.read() ?? false;

  const { accessSeconds = ACCESS_SECONDS, refreshSeconds = REFRESH_SECONDS } = options;
  const sessions = new Sessions(tables.sessions, accessSeconds, refreshSeconds);
  const transaction = makeTransaction(database, files, file);
  const renewOlder = () => {
    joinHeartbeats(tables.activityEvents);
    giveBillingCompanies(tables);
    settleBillingStatuses(tables);
    tables.companies.all().forEach((company) => giveRoles(tables, company));
  };
  // A full disk, on which people can still read, must not keep them out: the next start renews the rows.
  if (isRestored) await transaction(renewOlder).catch((failure) => console.error('Not renewed:', failure));
  else await transaction(() => makeSample(database, files, { tasks, clients }));
  const remake = async (count = tasks) => {
    database.clear();
    await makeSample(database, files, { tasks: count, clients });
    // The lifetime is a field of the shared sessions object, which clearing the tables doesn't
    // reset.
    sessions.accessSeconds = accessSeconds;
  };
  const routes = options.switches ? [...allRoutes, ...switchRoutes({ remake })] : allRoutes;
  // Handed to the API as a function, because with port 0 the address is unknown until the server
  // listens.
  let url = '';
  const api = answerApi(
    {
      tables,
      sessions,
      firstAnswers: new FirstAnswers(tables),
      files,
      switches: new Switches(),
      transaction,
      deletions: allDeletions,
    },
    new Router(routes),
    () => url,
  );
  const ui = uiDir ? serveUi(uiDir) : undefined;

  const server = createServer((request, response) => {
    const asked = readUrl(request.url);
    // Matches /api and /API/tasks but not /apix, which goes to the UI.
    const isApi = asked && /^\/api(\/|$)/i.test(asked.pathname);
    const answer = isApi ? api(request, response, asked) : asked && ui?.(response, asked.pathname);
    if (!answer) response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
    else
      answer.catch((failure: unknown) => {
        console.error('A request could not be answered:', failure);
        // Part of the answer may have gone out already, so the connection is cut instead of
        // sending an error status.
        response.destroy();
      });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', (failure) => {
      // Without this, a port already in use would leave the data file locked by a service that
      // never ran.
      lock?.release();
      reject(failure);
    });
    // Listens on the loopback address, so other machines can't connect.
    server.listen(port, '127.0.0.1', resolve);
  });
  const schedules = runEveryDay(tables, transaction);
  const { port: taken } = server.address() as AddressInfo;
  url = `http://127.0.0.1:${taken}`;
  lock?.announce(url);

  return {
    url,
    port: taken,
    close: async () => {
      await schedules.stop();
      const closed = new Promise((resolve) => server.close(resolve));
      // Cuts connections that clients keep open, since close would otherwise wait for them. It
      // must come before the await.
      server.closeAllConnections();
      await closed;
      // Schedules and requests have ended by now, so no later change meets a closed file.
      await transaction(() => file?.close());
      lock?.release();
    },
  };
}
