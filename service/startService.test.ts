// @vitest-environment node
import { chmod, mkdir, mkdtemp, readdir, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it, vi } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { allRoutes } from './allRoutes';
import { sampleLogins } from './sample/sampleLogins';
import { holdForTest, startForTest as start } from './startForTest';

/**
 * A sample task in the firm of the default login; the roleAdmin login belongs to another firm and
 * gets 404 for it.
 */
const MAIN_TASK = 101;

describe('tokens', () => {
  it('expire, are renewed by a refresh token, and end with their revocation', async () => {
    // The switches add the route that lets tokens expire at once, so the test needn't wait for it.
    const { ask, signIn } = await start({ switches: true });
    type Tokens = Awaited<ReturnType<typeof signIn>>;
    // Sends the refresh token without an access token, since the latter may have expired by then.
    const renew = ({ refreshToken }: Tokens) => ask<Tokens>('POST', 'user/refresh-token', { refreshToken });
    const read = async ({ token }: Tokens) =>
      (await ask('GET', 'Filter/TaskStatus', undefined, token)).status;
    const first = await signIn();
    expect(await read(first)).toBe(200);
    await ask('POST', '__switches', { expireTokens: true });
    expect(await read(first)).toBe(401);

    await renew(first); // The answer never arrives.
    // The same refresh token a second time, shortly after its first use, must still give working
    // tokens. Otherwise one lost answer would sign the user out.
    const { body: renewed } = await renew(first);
    expect(await read(renewed)).toBe(200);
    try {
      // The service runs in this process and so sees the faked clock. Only Date is faked, because
      // the requests still need real timers. Five minutes on, the used refresh token is refused,
      // while the one it was exchanged for still works.
      vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 5 * 60_000 });
      expect((await renew(first)).status).toBe(401);
      const { body: newest } = await renew(renewed);
      await ask('POST', 'user/revoke-token', { refreshToken: newest.refreshToken });
      // Revoking the newest refresh token also ends the access token from the step before: the
      // whole sign-in ends, not just its last pair of tokens.
      expect([await read(newest), await read(renewed)]).toEqual([401, 401]);
      expect([(await renew(newest)).status, (await renew(renewed)).status]).toEqual([401, 401]);
    } finally {
      // Stands in finally, because a failed check would otherwise leave the later tests with a
      // shifted clock.
      vi.useRealTimers();
    }
  });
});

describe('data file', () => {
  it('belongs to one service at a time, and a second start is told where that one answers', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'kestrova-service-'));
    const dataFile = join(folder, 'firm.db');
    try {
      const { service } = await start({ dataFile });
      // The message holds the address of the first service, which that one announces through the
      // lock once it listens.
      await expect(start({ dataFile })).rejects.toThrow(`runs already at ${service.url}`);
      await service.close();
      // Starting again after close shows that the lock was released.
      await (await start({ dataFile })).service.close();
    } finally {
      await rm(folder, { recursive: true });
    }
  });

  // Skipped on Windows, which has no permission bits for group and others.
  it.skipIf(process.platform === 'win32')(
    'is for its own account alone, also one that others could read',
    async () => {
      const folder = await mkdtemp(join(tmpdir(), 'kestrova-service-'));
      const dataFile = join(folder, 'firm.db');
      try {
        await (await start({ dataFile })).service.close();
        // Opens the existing file and folder to others between two starts, so the second start
        // must narrow what it finds and not only what it makes.
        for (const path of [dataFile, `${dataFile}.files`]) await chmod(path, 0o755);
        const { service } = await start({ dataFile });
        const names = await readdir(folder);
        // The service must still be running here, since the -wal file beside the database is
        // SQLite's log of recent writes and goes away on a clean close.
        expect(names).toEqual(expect.arrayContaining(['firm.db', 'firm.db-wal', 'firm.db.files']));
        // The mask keeps the bits of group and others: 0o755 would leave 0o055, while 0o700 or
        // 0o600 leaves 0.
        const rights = names.map(async (name) => [name, (await stat(join(folder, name))).mode & 0o077]);
        expect(await Promise.all(rights)).toEqual(names.map((name) => [name, 0]));
        await service.close();
      } finally {
        await rm(folder, { recursive: true });
      }
    },
  );

  it('tells who saves while a backup holds it that nothing was saved', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'kestrova-service-'));
    const dataFile = join(folder, 'firm.db');
    try {
      const { ask, signIn, service } = await start({ dataFile });
      const { token } = await signIn();
      const save = (comment: string) =>
        ask('POST', 'taskComments', { taskId: MAIN_TASK, comment, contentType: 'text' }, token);
      // The hold has to outlast the time a save waits for the file, or the first save would
      // succeed. The call returns as soon as the file is locked, so that save meets the lock.
      await holdForTest(dataFile, 8500);
      expect((await save('first')).body).toMatchObject({
        success: false,
        errors: { disk: [expect.stringMatching(/^Another program, such as a backup, .*try again\.$/)] },
      });
      // By now the hold is over or ends while this save waits, so it goes through without a
      // restart.
      expect((await save('second')).status).toBe(200);
      const path = `task/${MAIN_TASK}/Comments`;
      const { body } = await ask<{ comment: string }[]>('GET', path, undefined, token);
      const saved = body.map(({ comment }) => comment);
      // The first comment must be missing even after a later save went well. Had the failed one
      // stayed in the tables in memory, the second save could have written it too.
      expect([saved.includes('first'), saved.includes('second')]).toEqual([false, true]);
      await service.close();
    } finally {
      await rm(folder, { recursive: true });
    }
  });

  it('keeps changes, sessions and uploaded files over a restart on another port', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'kestrova-service-'));
    const dataFile = join(folder, 'firm.json');
    try {
      const before = await start({ dataFile });
      const { token } = await before.signIn();
      const form = new FormData();
      // Name and type differ on purpose: the check at the end expects the uploaded type
      // audio/webm, not one taken from the ending .wav.
      form.append('file', new Blob(['a voice'], { type: 'audio/webm' }), 'priya-1.wav');
      const { body: sound } = await before.ask<{ url: string }>(
        'POST',
        `TaskComments/audio/upload?taskId=${MAIN_TASK}`,
        form,
        token,
      );
      // The comment is sent with the full address of the upload, including the port of the first
      // service.
      const comment = { taskId: MAIN_TASK, comment: sound.url, commentedBy: 'priya', contentType: 'audio' };
      await before.ask('POST', 'taskComments', comment, token);
      await before.service.close();

      // Port 0 takes any free port, so this service usually answers at another address. The token
      // from before the restart is used on it without a new sign-in.
      const after = await start({ dataFile });
      const { body: comments } = await after.ask<{ comment: string }[]>(
        'GET',
        `task/${MAIN_TASK}/Comments`,
        undefined,
        token,
      );
      const kept = comments[0]!.comment;
      // The address saved with the old port must come back with the present one, or old recordings
      // would stop playing after a restart.
      expect(kept.startsWith(after.service.url)).toBe(true);
      // Both ends of a range count: in "a voice" byte 2 is the v and byte 6 the last e, which
      // gives "voice" and status 206 for a part.
      const played = await fetch(kept, { headers: { range: 'bytes=2-6' } });
      expect([played.status, played.headers.get('content-type'), await played.text()]).toEqual([
        206,
        'audio/webm',
        'voice',
      ]);
    } finally {
      await rm(folder, { recursive: true });
    }
  });
});

describe('status rules', () => {
  it('refuse a move until the details are given, and keep the task as it was', async () => {
    const { ask, signIn } = await start();
    const { token } = await signIn();
    const { body: statuses } = await ask<{ id: number; name: string }[]>(
      'GET',
      'Filter/TaskStatus',
      undefined,
      token,
    );
    const filed = statuses.find((status) => status.name === 'Filed')!.id;
    const move = (constraintValues?: unknown) =>
      ask('PATCH', 'tasks', { id: MAIN_TASK, status: filed, constraintValues }, token);

    // A refusal by a rule still has status 200, so a client must look at success and errorCode.
    // The constraints in the body name the fields to fill in.
    const refused = await move();
    expect(refused).toMatchObject({
      status: 200,
      body: { success: false, errorCode: 'STATUS_CONSTRAINT_UNSATISFIED' },
    });
    const [rule] = refused.body.constraints as { fields: { id: number; label: string }[] }[];
    // Relies on the order of the rule's fields: the first takes a text, the second a date.
    const [arn, date] = rule!.fields;
    // One of two fields isn't enough; the rule holds until both are given.
    const partly = await move([{ fieldId: arn!.id, valueText: 'AA330124000001Z' }]);
    expect(partly.body.success).toBe(false);
    // Reads the task anew, because a refusal must not have changed the stored row on the way.
    expect((await ask('GET', `tasks/${MAIN_TASK}`, undefined, token)).body.status).not.toBe(filed);

    const full = await move([
      { fieldId: arn!.id, valueText: 'AA330124000001Z' },
      { fieldId: date!.id, valueDate: '2026-01-20' },
    ]);
    expect(full.body.success).toBe(true);
    expect((await ask('GET', `tasks/${MAIN_TASK}`, undefined, token)).body.status).toBe(filed);
  });
});

describe('paths', () => {
  it('match in any letter case, fixed words before ids', async () => {
    const { ask, signIn } = await start();
    const { token } = await signIn();
    const isList = async (path: string) => Array.isArray((await ask('GET', path, undefined, token)).body);
    // Tags also fits the place of an id in tasks/{id}, so this fails if the router tries that path
    // first.
    expect(await isList('TASKS/Tags')).toBe(true);
    expect(await isList('tasks/my/active')).toBe(true);
    expect(await isList('Tasks/101/TaskAttachments')).toBe(true);
    expect((await ask('GET', 'Tasks/101', undefined, token)).body.id).toBe(101);
    // A word that is neither a known path nor a number is answered as not found.
    expect((await ask('GET', 'tasks/nothing', undefined, token)).status).toBe(404);
  });

  it('of another firm lead nowhere', async () => {
    const { ask, signIn } = await start();
    const { token } = await signIn(sampleLogins.roleAdmin.userName);
    // The answer is 404 and not 403, so it doesn't tell the other firm that the id exists.
    expect((await ask('GET', `tasks/${MAIN_TASK}`, undefined, token)).status).toBe(404);
    expect((await ask('PATCH', 'tasks', { id: MAIN_TASK, status: 1 }, token)).status).toBe(404);
  });
});

describe('reads', () => {
  it('all answer, for every rank and for a role', async () => {
    const { ask, signIn } = await start();
    // Signs in as every sample login in turn, since the same path may answer differently by rank,
    // role and firm.
    for (const { userName } of Object.values(sampleLogins)) {
      const { token } = await signIn(userName);
      // The two role logins belong to the second firm, so paths under user/ need another user id
      // for them.
      const isSecondFirm =
        userName === sampleLogins.roleAdmin.userName || userName === sampleLogins.roleUser.userName;
      const { body: clients } = await ask<{ id: number }[]>('GET', 'Clients', undefined, token);
      const { body: tasks } = await ask<{ id: number; title: string }[]>(
        'GET',
        'tasks/board?scope=all&showDone=true',
        undefined,
        token,
      );
      // An id taken from the login's own board, so most paths with an id find a row to work on.
      const taskId = tasks.find((task) => task.title.startsWith('GSTR-3B filing'))!.id;
      const failed: string[] = [];
      // Goes through the real route table, so a new GET route is tested without a change here.
      for (const { method, path } of allRoutes) {
        if (method !== 'GET') continue;
        const id = /^(client|clients)/i.test(path)
          ? clients[0]!.id
          : /^user\//.test(path)
            ? isSecondFirm
              ? 27
              : 11
            : taskId;
        // Sent with every path, for the routes that need one of these values; the others can
        // ignore them.
        const query = `clientId=${clients[0]!.id}&taskId=${taskId}&entityType=1&entityId=${taskId}`;
        // Only the first placeholder is replaced, as the pattern has no g flag. A path such as
        // userViews/{pageName} gets the number as its page name.
        const { status } = await ask(
          'GET',
          `${path.replace(/\{\w+\}/, String(id))}?${query}`,
          undefined,
          token,
        );
        // A rank may be refused, an id name nothing, a request have ended; but nothing breaks, and lists are always there.
        const mayBe = path.includes('{') ? [200, 204, 400, 403, 404] : [200, 400, 403, 410];
        // Collects the failures instead of stopping at the first, so one run names all broken
        // paths of a login.
        if (!mayBe.includes(status)) failed.push(`${userName}: ${path} ${status}`);
      }
      expect(failed).toEqual([]);
    }
  });
});

describe('spreadsheets', () => {
  it('are checked, then taken once, and refused when they are none', async () => {
    const { ask, signIn } = await start();
    const { token } = await signIn();
    const rows = [
      ['Client *', 'Contact Person *', 'Phone'],
      ['C0001', 'Kamala Venkatesh', '+919000010000'],
    ];
    const workbook = new Uint8Array(await writeWorkbook(rows).toBuffer());
    // Builds a new form for each upload around the same workbook bytes.
    const upload = (dryRun: boolean) => {
      const form = new FormData();
      form.append('file', new Blob([workbook]), 'contacts.xlsx');
      return ask('POST', `ClientContact/bulk?dryRun=${dryRun}`, form, token);
    };
    // The dry run finds one valid row but must store nothing. That is why the next upload still
    // creates 1, and the third, which finds the contact there, creates 0 and skips 1.
    expect((await upload(true)).body).toMatchObject({ success: true, dryRun: true, valid: 1, created: 0 });
    expect((await upload(false)).body).toMatchObject({ created: 1, skipped: 0, errors: [] });
    expect((await upload(false)).body).toMatchObject({ created: 0, skipped: 1 });
    const form = new FormData();
    // Only the name says xlsx, so the content has to be what decides.
    form.append('file', new Blob(['no workbook']), 'contacts.xlsx');
    expect((await ask('POST', 'ClientContact/bulk?dryRun=true', form, token)).body.success).toBe(false);
  });
});

describe('built UI', () => {
  it('is served at the root, and nothing beside it', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'kestrova-ui-'));
    try {
      await mkdir(join(folder, 'ui'));
      await writeFile(join(folder, 'ui', 'index.html'), '<title>Kestrova</title>');
      // Lies beside the ui folder, one step above what may be served.
      await writeFile(join(folder, 'secret.txt'), 'secret');
      const { service } = await start({ uiDir: join(folder, 'ui') });
      expect(await (await fetch(service.url)).text()).toContain('Kestrova');
      // Each address would leave the folder or fail in its own way. A URL parser takes %2e%2e as
      // two dots, ..%2f is a step up only once decoded, a lone % can't be decoded, and a leading
      // // can be read as a host name.
      for (const path of ['/%2e%2e/secret.txt', '/..%2fsecret.txt', '/%', '//secret.txt'])
        expect((await fetch(service.url + path)).status).toBe(404);
    } finally {
      await rm(folder, { recursive: true });
    }
  });
});
