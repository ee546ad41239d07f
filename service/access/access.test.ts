/*
 * Starts the service on a temporary data file and calls the routes a caller should be refused,
 * collecting each wrong answer in `holes`, which must end up empty. The callers are somebody
 * without a token, the sample supervisor and user judged by rank, and a user whose role is
 * rewritten for each distinct list of permits to hold everything but what would open it. The write
 * time of the data is compared around each round, so a refusal that still wrote something shows
 * too.
 */
import { mkdtemp, rm, stat } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, it, onTestFinished } from 'vitest';
import { allRoutes } from '../allRoutes';
import { featureCatalogue } from '../admin/featureCatalogue';
import type { Route } from '../http/router';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';
import type { Access, Permit } from './access';

/**
 * The named kinds of access are plain strings, so whatever is no string is a list of permits.
 */
const isListed = (access: Access): access is readonly Permit[] => typeof access !== 'string';
/**
 * A permit for oneself counts as closed because `knock` puts 11 into the path, which holds only
 * while neither caller has that id. A rank that hangs on a flag counts as closed too, so those
 * flags have to be off in the sample.
 */
const isClosedTo = (rank: 'Supervisor' | 'User', access: Access) =>
  isListed(access) && access.every((permit) => 'self' in permit || permit.ranks[rank] !== true);

it('refuses every operation to whoever may not call it, and changes and tells nothing then', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'access-'));
  const { ask, signIn, service } = await startForTest({ dataFile: join(folder, 'data') });
  onTestFinished(async () => {
    await service.close();
    await rm(folder, { recursive: true });
  });
  /** When a row was last written. */
  const stored = async () => (await stat(join(folder, 'data-wal'), { bigint: true })).mtimeNs;
  // The schedules are looked through beside the first requests.
  for (let last = 0n, now = await stored(); now !== last; [last, now] = [now, await stored()])
    await wait(300);

  const holes: string[] = [];
  const knock = async (who: string, token: string, routes: readonly Route[], status: number) => {
    const before = await stored();
    // The routes are called all at once and the write time is read once for the round, so a change
    // is reported for the caller and not for a single route.
    await Promise.all(
      routes.map(async ({ method, path }) => {
        const reply = await ask(
          method,
          path.replace(/\{\w+\}/g, '11'),
          method === 'GET' ? undefined : {},
          token,
        );
        // Whatever the reply holds besides its outcome counts as told: `{ success: false, message:
        // '…' }` leaves no key, `{ items: [] }` leaves one.
        const told = Object.keys(reply.body ?? {}).filter((key) => !/^(success|message|error\w*)$/.test(key));
        if (reply.status !== status || told.length) holes.push(`${who}: ${method} ${path} ${reply.status}`);
      }),
    );
    if ((await stored()) !== before) holes.push(`${who} changed something`);
  };

  await knock(
    'nobody',
    '',
    allRoutes.filter(({ access }) => access !== 'anyone'),
    401,
  );
  for (const { userName, role } of [sampleLogins.supervisor, sampleLogins.user])
    await knock(
      role,
      (await signIn(userName)).token,
      allRoutes.filter(({ access }) => isClosedTo(role, access)),
      403,
    );

  const { token: admin } = await signIn(sampleLogins.roleAdmin.userName);
  const { token } = await signIn(sampleLogins.roleUser.userName);
  const { body: roles } = await ask<{ id: number; name: string }[]>('GET', 'Roles', undefined, admin);
  const role = roles.find(({ name }) => name === 'Article Assistant')!;
  const listed = allRoutes.filter(({ access }) => isListed(access));
  // Lists built by separate calls are different objects even when equal, so their JSON text serves
  // as the key and each distinct list is tried once.
  for (const statement of new Set(listed.map(({ access }) => JSON.stringify(access)))) {
    const permits = JSON.parse(statement) as Permit[];
    // Feature and verb have to meet in the same permit; a feature from one and a verb from another
    // open nothing.
    const opens = (code: string, verb: string) =>
      permits.some(
        (p) => 'features' in p && p.features.some((f) => f === code) && p.verbs.some((v) => v === verb),
      );
    const permissions = featureCatalogue.flatMap(({ code, permissions: all }) =>
      all
        .filter(({ permissionName }) => !opens(code, permissionName))
        .map(({ id }) => ({ permissionId: id })),
    );
    // Has to come before `knock`, which reads the write time first and would otherwise take this
    // change for one by the caller. The token was given out earlier and stays in use.
    await ask('PUT', 'Roles', { ...role, permissions }, admin);
    const routes = listed.filter(({ access }) => JSON.stringify(access) === statement);
    await knock(`A role with all but ${statement}`, token, routes, 403);
  }
  expect(holes).toEqual([]);
});
