// Screenshots of named routes, to look at a change in seconds.
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { openApp, signIn } from '../tests/browser/openApp';
import { sampleLogins, samplePassword } from '../service/sample/sampleLogins';
import { buildUi } from './ready.mjs';

/**
 * Sizes and the number of tasks arrive as text and become numbers only when the app opens. An
 * option that isn't listed here makes parseArgs throw.
 */
const { values } = parseArgs({
  options: {
    routes: { type: 'string', default: '/board,/task-list' },
    lang: { type: 'string', default: 'en' },
    width: { type: 'string', default: '1366' },
    height: { type: 'string', default: '860' },
    tasks: { type: 'string' },
    user: { type: 'string', default: 'admin' },
    out: { type: 'string', default: 'shots' },
    help: { type: 'boolean', default: false },
  },
});

if (values.help) {
  console.log(
    'npm run shots -- --routes /board,/task/1 --lang ta --width 900 --height 700 --tasks 5000 --user admin --out shots',
  );
  process.exit(0);
}

/**
 * The user may be given by the key in sampleLogins or by the user name; the first entry that fits
 * is taken.
 */
const login = Object.entries(sampleLogins).find(([key, { userName }]) =>
  [key, userName].includes(values.user),
)?.[1];
if (!login)
  throw new Error(`No sample log-in "${values.user}"; there are ${Object.keys(sampleLogins).join(', ')}.`);

// The build comes before the app opens and returns at once when the sources are unchanged.
buildUi();
const app = await openApp({
  width: Number(values.width),
  height: Number(values.height),
  language: values.lang,
  tasks: values.tasks ? Number(values.tasks) : undefined,
});
try {
  mkdirSync(values.out, { recursive: true });
  // Listening starts before the sign-in, so that errors thrown by the page during it are printed
  // too.
  app.page.on('pageerror', (error) => console.error('page error:', error.message));
  await signIn(app.page, app.url, login.userName, samplePassword());
  for (const route of values.routes.split(',')) {
    await app.page.goto(`${app.url}/#${route}`);
    await app.page.waitForLoadState('networkidle');
    // A busy machine draws late: what still loads is no picture of the screen.
    await app.page.waitForTimeout(300);
    // Waits up to 8 seconds until nothing on the page is marked busy. A timeout is swallowed: the
    // picture is then taken as the screen stands, and the remaining routes still get theirs.
    await app.page
      .waitForFunction(() => !document.querySelector('[aria-busy="true"]'), undefined, {
        timeout: 8000,
      })
      .catch(() => undefined);
    await app.page.waitForTimeout(400);
    // With the defaults, `/task/1` becomes `-task-1`, then `task-1`, and the file is
    // `task-1-en-1366.png`. The route `/` leaves nothing, so it is called `home`.
    const name = `${route.replace(/[^\w]+/g, '-').replace(/^-|-$/g, '') || 'home'}-${values.lang}-${values.width}.png`;
    await app.page.screenshot({ path: join(values.out, name) });
    console.log(join(values.out, name));
  }
} finally {
  await app.close();
}
