/*
 * Runs the real desktop host on a screen of its own, against a service started here, and checks
 * its main window from outside and from within. `open` starts a host and returns a probe that
 * evaluates code in its page, while `desk` works the window as a user would, through the window
 * manager and the keyboard. Desk, service and the host's profile last for the whole file, so a
 * session stored by one test can be met by the next. The host itself is ended after each test.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../../service/sample/sampleLogins';
import { startService } from '../../../service/startService';
import { openDesk, startHost, waitFor, type Desk, type HostPageProbe, type StartedHost } from './desktopHost';

/**
 * Part of the address of the host's own page. `page` uses it as a pattern and waits until a target
 * matches.
 */
const UI = 'ui.kestrova.invalid';

let desk: Desk;
let service: Awaited<ReturnType<typeof startService>>;
let host: StartedHost | undefined;

beforeAll(async () => {
  desk = await openDesk();
  service = await startService({ switches: true });
});
// Waits for the exit, because the next host uses the same profile and would hand over to one that
// is still running. For a host that has already ended the wait is over at once.
afterEach(async () => {
  await host?.stop();
  host = undefined;
});
afterAll(async () => {
  await service.close();
  await desk.close();
});

const open = async () => {
  host = startHost(desk, { api: `${service.url}/api` });
  return host.page(0, UI);
};

/**
 * Waits for the signed-in screen and throws when it doesn't come within a minute; it doesn't
 * answer with a plain no. Errors of `run`, as during a reload, count as "not yet".
 */
const isSignedIn = (page: HostPageProbe) => waitFor(() => page.run(`!!document.querySelector('.app-shell')`));

const signIn = async (page: HostPageProbe) => {
  // Either screen will do here, as it isn't known yet which one this start shows.
  await waitFor(() => page.run(`!!document.querySelector('#password, .app-shell')`));
  // The profile may hold the session of the test before.
  if (await page.run(`!!document.querySelector('.app-shell')`)) return;
  // The value goes in through the prototype's setter, past any that a UI library may have put on
  // the element itself, and the bubbling event tells its listeners. `JSON.stringify` makes
  // literals of the texts, so a quote in them can't end the script.
  await page.run(`(() => {
    const fill = (field, value) => {
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, value);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    fill(document.querySelector('input'), ${JSON.stringify(sampleLogins.admin.userName)});
    fill(document.querySelector('#password'), ${JSON.stringify(samplePassword())});
    [...document.querySelectorAll('button')].find((button) => button.textContent === 'Sign In').click();
  })()`);
  await isSignedIn(page);
};

/**
 * The kinds of activity that the service holds, in its order, which the checks on the last entries
 * rely on.
 */
const recorded = async () => {
  const reply = await fetch(`${service.url}/api/__switches`);
  return ((await reply.json()) as { activity: { type: string }[] }).activity.map(({ type }) => type);
};

/**
 * Asks the window to close as its close button would, so the host can still refuse. The id is the
 * first word of the first line that `wmctrl` lists.
 */
const closeWindow = () => desk.screen('wmctrl', '-i', '-c', desk.windows()[0]!.split(' ')[0]!);

it('records the work until the window has closed, and starts signed in again', async () => {
  let page = await open();
  await signIn(page);
  const lock = (isScreenUnlocked: boolean) =>
    page.send('Emulation.setIdleOverride', { isUserActive: true, isScreenUnlocked });
  // The tracker asks for the signals a moment after the first screen is there.
  await waitFor(async () => {
    // Locking first makes the unlocking a change. The pair is repeated until the service has a
    // record of it.
    await lock(false);
    await lock(true);
    return (await recorded()).includes('ScreenUnlocked');
  });

  closeWindow();
  const asked = Date.now();
  expect(await host!.ended).toBe(0);
  // The exit must come within five seconds of the request, whatever is still waiting to be sent.
  expect(Date.now() - asked).toBeLessThan(5000);

  // What a busy machine could not send in the moment left to the window comes with the next start.
  // Signals of the screen can still be on their way while the window closes.
  const isLaunchedAgain = async () =>
    (await recorded())
      .filter((type) => !type.startsWith('Screen'))
      .slice(-2)
      .join() === 'AppClosed,AppLaunched';
  page = await open();
  await isSignedIn(page);
  await waitFor(isLaunchedAgain);
  // A reload is no close.
  await page.run('void setTimeout(() => location.reload())');
  // The timer lets the evaluation answer before its document goes away. The entry's type then
  // tells the new document from the old one, which could still pass for signed in.
  await waitFor(() => page.run(`performance.getEntriesByType('navigation')[0].type === 'reload'`));
  await isSignedIn(page);
  await waitFor(async () => (await recorded()).at(-1) === 'AppLaunched');
  // Ended by SIGTERM this time and not by its window; the session must outlast that as well.
  await host!.stop();
  await isSignedIn(await open());
  await waitFor(isLaunchedAgain);
  // Read as latin1, each byte becomes one character, so a binary file can be searched for the
  // word.
  const stored = readFileSync(join(desk.folder, 'profile/session.bin'), 'latin1');
  expect(stored).not.toContain('token');
});

it('comes back with what was typed three seconds before its engine crashed', async () => {
  let page = await open();
  await waitFor(() => page.run('!!window.desktop'));
  await page.run(`localStorage.typed = 'half a sentence'`);
  await new Promise((resolve) => setTimeout(resolve, 3000));
  // The crash can take the connection along before an answer comes, so a failure of this call is
  // expected.
  await host!.call(0, 'Browser.crash').catch(() => undefined);
  // The driver counts browsers in the order of their first use: the crashed one stays 0, and the
  // one started in its place is 1.
  page = await waitFor(() => host!.page(1, UI));
  expect(await waitFor(() => page.run('window.desktop && localStorage.typed'))).toBe('half a sentence');
});

it('tells in its window why there is no service', async () => {
  host = startHost(desk, { api: 'http://127.0.0.1:9/api' });
  await host.page(0, '^data:');
  // The "&" and the angle brackets would be read as markup if they were put into the page as they
  // are. The full sentence in `textContent` shows that they arrive as text.
  const fault = 'The data file /firm/a & b.db is <damaged>.';
  host.tell({ fault });
  // The address of the page carries the message, so the pattern tells this page from the one shown
  // before it.
  const page = await host.page(0, '^data:.*damaged');
  expect(await waitFor(() => page.run('document.body?.textContent'))).toBe(fault);
});

it('hands a second start over to the first', async () => {
  const page = await open();
  await waitFor(() => page.run('!!window.desktop'));
  // Uses the same desk and therefore the same profile. It isn't kept in `host`, since it has to
  // end by itself, with 0, while the first keeps its one window and still answers.
  const second = startHost(desk);
  expect(await second.ended).toBe(0);
  expect(desk.windows()).toHaveLength(1);
  expect(await page.run('desktop.appVersion()')).toMatch(/^\d+\./);
});

it('stays on its own page and hands safe addresses to the system', async () => {
  const page = await open();
  await waitFor(() => page.run(`document.readyState === 'complete' && !!window.desktop`));
  const here = await page.run('location.href');
  const click = (href: string, target = '') =>
    page.run(`(() => {
      const link = Object.assign(document.createElement('a'), { href: '${href}', target: '${target}' });
      document.body.append(link);
      link.click();
    })()`);
  // Three ways to leave from within: a foreign site, a path on its own site and a document of its
  // own making. Only the first is an address for the system. `void` keeps the assigned value out
  // of the reply.
  await page.run(`void (location = 'https://one.example/')`);
  await page.run(`void (location = '/no/such/page')`);
  await page.run(`void (location = URL.createObjectURL(new Blob(['<p>'], { type: 'text/html' })))`);
  await page.run(`window.open('https://two.example/')`);
  await click('https://three.example/', '_blank');
  await click('mailto:four@example.com');
  await click('ftp://five.example/');
  await click('#/login', '_blank');
  await click('tel:+911234');
  // As from within a dialog, whose clicks don't reach the window.
  const isPrevented = await page.run(`(() => {
    const link = Object.assign(document.createElement('a'), { href: 'https://six.example/', target: '_blank' });
    document.body.append(link);
    link.addEventListener('click', (event) => event.stopPropagation());
    return !link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  })()`);
  // `dispatchEvent` gives false when a listener has prevented the default. The link stops the
  // event at itself, so a listener further up would have to act in the capture phase.
  expect(isPrevented).toBe(true);
  await waitFor(() => desk.opened().includes('https://six.example/'));
  // Neither the ftp address nor the addresses within the application may be in the list. Sorting
  // makes the check independent of the order in which the opener wrote them.
  expect(desk.opened().sort()).toEqual([
    'https://one.example/',
    'https://six.example/',
    'https://three.example/',
    'https://two.example/',
    'mailto:four@example.com',
    'tel:+911234',
  ]);
  // The link to "#/login" asked for a new window, so it must neither change this address nor open
  // one.
  expect(await page.run('location.href')).toBe(here);
  expect(desk.windows()).toHaveLength(1);
});

it('neither closes nor reloads over a form that is being filled in, unless its user agrees', async () => {
  const page = await open();
  await signIn(page);
  // Keys from `xdotool` go to the window that has the focus, so this one is brought forward first.
  desk.screen('wmctrl', '-i', '-a', desk.windows()[0]!.split(' ')[0]!);
  await page.run(`location.hash = '#/settings?tab=teams'`);
  const press = (name: string) =>
    waitFor(() =>
      page.run(`(() => {
        const button = [...document.querySelectorAll('button')].find((one) => one.textContent === '${name}');
        button?.click();
        return !!button;
      })()`),
    );
  await press('Add Team');
  const written = () => page.run(`document.querySelector('[role=dialog] input')?.value`);
  // The first keys can come before the field has the focus, so "x" is typed until one arrives. How
  // many arrive is open, which is why later checks look at the end of the text.
  await waitFor(async () => {
    desk.screen('xdotool', 'type', 'x');
    return Boolean(await written());
  });
  // Keys that could reload or close the window. The "yz" typed after them must land behind the
  // earlier text, which a reload would have lost.
  for (const key of ['F5', 'ctrl+r', 'ctrl+w', 'ctrl+F4']) desk.screen('xdotool', 'key', key);
  desk.screen('xdotool', 'type', 'yz');
  await waitFor(async () => String(await written()).endsWith('yz'));

  const color = () => desk.colorAt(400, 500);
  // The form has come up in full.
  await waitFor(() => page.run('document.getAnimations().length === 0'));
  // The screen follows the page by a frame or two.
  let before = 0;
  // The left side is read before the assignment, so each reading is compared with the one before.
  // Readings of 0, c and c end the wait at the third, when the picture has stood still between two
  // looks.
  await waitFor(() => before === (before = color()));
  desk.screen('xdotool', 'windowminimize', desk.windows()[0]!.split(' ')[0]!);
  await waitFor(() => page.run('document.hidden'));
  // Closed while minimized, the window has to come back to ask. `press` clicks by script and would
  // work on a hidden page too, so the color on the screen is what shows that the window is visible
  // again.
  closeWindow();
  await press('Keep editing');
  expect(String(await written())).toMatch(/yz$/);
  await waitFor(() => color() === before, 10_000);
  closeWindow();
  await press('Discard');
  expect(await host!.ended).toBe(0);
});

it('closes only when the server has what was changed last', async () => {
  const page = await open();
  await signIn(page);
  await page.run(`location.hash = '#/board?tab=taskboard'`);
  const status = `document.querySelector('[aria-label="Status of task 102"]')`;
  await waitFor(() => page.run(`!!${status}`));
  const switches = async (body?: object) =>
    fetch(`${service.url}/api/__switches`, body && { method: 'POST', body: JSON.stringify(body) });
  // An emptied log keeps an earlier PATCH from passing for this one, and the delay of a second
  // leaves the request open when the window is told to close.
  await switches({ clearLog: true, delays: [{ path: '*', ms: 1000 }] });
  // Setting the index by script raises no event, so the change is announced by hand.
  await page.run(
    `${status}.selectedIndex += 1, ${status}.dispatchEvent(new Event('change', { bubbles: true }))`,
  );
  closeWindow();
  await host!.ended;
  await switches({ delays: [] });
  const { requests } = (await (await switches()).json()) as { requests: object[] };
  // A status of 200 in the log means that the service answered the change, though the window was
  // closed right after it.
  expect(requests).toContainEqual({ method: 'PATCH', path: 'tasks', status: 200 });
});

it('answers only the top frame of its own page', async () => {
  const page = await open();
  await waitFor(() => page.run(`document.readyState === 'complete' && !!window.desktop`));
  await page.run(`desktop.session.set({ token: 'kept' })`);
  const found = await page.run(`(async () => {
    const found = [];
    for (const html of [undefined, '<p>x</p>']) {
      const frame = document.createElement('iframe');
      if (html) frame.srcdoc = html;
      document.body.append(frame);
      // The way to the host is there for a moment in a frame that has no document yet.
      frame.contentWindow.kestrovaHost?.('{"id":1,"channel":"session:clear"}');
      if (html) await new Promise((resolve) => (frame.onload = resolve));
      found.push(typeof frame.contentWindow.desktop, typeof frame.contentWindow.kestrovaReceive);
    }
    return found;
  })()`);
  // Two frames give two types each. The set folds the four into one value, so a single other type
  // would fail.
  expect(new Set(found as string[])).toEqual(new Set(['undefined']));
  expect(await page.run('typeof kestrovaHost')).toBe('undefined');
  // The frames tried to clear the session wherever they found the function, so the kept token
  // shows that no such call took effect.
  expect(await page.run('desktop.session.get()')).toEqual({ token: 'kept' });

  // Navigated through the protocol and not by the page, so a foreign document really takes the top
  // frame. Being on top is then not enough to get the way to the host.
  await page.send('Page.navigate', { url: 'data:text/html,<title>foreign</title>' });
  await waitFor(() => page.run(`document.title === 'foreign'`));
  expect(await page.run('[typeof desktop, typeof kestrovaHost]')).toEqual(['undefined', 'undefined']);
});
