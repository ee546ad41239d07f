/*
 * Drives the desktop program from outside: requests go through the bridge of its main page, real
 * keys through xdotool, and the results are read from the pages, the window titles and the test
 * site's list of visits. One desk, site and host serve all tests in order, so windows and sessions
 * of earlier tests are still there in later ones. Each test opens a client's portal, finds the
 * site's own page by its address, and where needed the program's page around it. The last test
 * stops the host and starts it anew on the same desk.
 */
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import portalTexts from '@/catalogue/ta/portal.json';
import recordTexts from '@/catalogue/ta/records.json';
import type { PortalOpenRequest } from '@/core/desktop/desktopBridge';
import { openDesk, startHost, waitFor, type Desk, type HostPageProbe, type StartedHost } from './desktopHost';
import { CAPTCHA, startPortalSite } from './portalSite';

/**
 * It holds both kinds of quote and a backslash, which break careless quoting on the way to the
 * form. Searches for a leak look for "wort" alone, since that part reads the same in JSON, in HTML
 * and in plain text.
 */
const PASSWORD = `Ein"Pass\\wort'7`;

let desk: Desk;
let site: Awaited<ReturnType<typeof startPortalSite>>;
let host: StartedHost;
let main: HostPageProbe;

/**
 * Used again after a restart: it replaces host and main, and the helpers below read these
 * variables at each call, so they follow the new process.
 */
const start = async () => {
  host = startHost(desk, { env: site.env });
  main = await host.page(0, 'ui.kestrova.invalid');
  await waitFor(() => main.run('!!window.desktop'));
};

/**
 * The request is written into the script as JSON, so quotes in names and passwords survive. The
 * given fields come last and override the defaults.
 */
const open = (request: Partial<PortalOpenRequest>) =>
  main.run(
    `desktop.portal.open(${JSON.stringify({
      clientId: 1,
      clientName: 'Zido & Co',
      credentialName: 'GST',
      url: 'gst.gov.in',
      userName: 'zido"7',
      password: PASSWORD,
      ...request,
    })})`,
  );

/** Our own page in the window that shows a site's address. */
const pageAround = (address: string) =>
  waitFor(async () => {
    // Asks for webview targets by name and goes from the view to its parent, the page that embeds
    // it. While no view has the address the result is undefined, and waitFor tries again.
    const { targetInfos } = await host.call(-1, 'Target.getTargets', { filter: [{ type: 'webview' }] });
    const view = (targetInfos as { url: string; parentId: string }[]).find(({ url }) =>
      url.endsWith(address),
    );
    return view && host.page(-1, view.parentId);
  });

/** The engine drops the first keys of a page that has the focus by its own account. */
const takesKeys = async (site: HostPageProbe) => {
  // The listener must stand before the key is sent. The void keeps this call from waiting for the
  // promise, which the second call reads. It gives true on a key and undefined after a second of
  // silence, so waitFor can repeat the whole attempt. Shift alone types nothing into the page.
  await site.run(`void (globalThis.heard = new Promise((resolve) => {
    addEventListener('keydown', () => resolve(true), { once: true });
    setTimeout(resolve, 1000);
  }))`);
  desk.screen('xdotool', 'key', 'Shift_L');
  return site.run('heard');
};

/**
 * Both names are the ids of the inputs, which a browser offers as globals. On a page without the
 * form this call fails instead of giving empty strings.
 */
const fields = (site: HostPageProbe) => site.run(`[username.value, user_pass.value]`);

beforeAll(async () => {
  desk = await openDesk();
  site = await startPortalSite(desk.folder);
  await start();
}, 60_000);
afterAll(async () => {
  // The question marks matter when the set-up failed halfway: what was never started is then
  // skipped, and the rest is still closed.
  await host?.stop();
  site?.close();
  await desk?.close();
});

it('fills the log-in, presses Login once the CAPTCHA is typed, and fills again after a wrong one', async () => {
  expect(await open({ clientId: 1 })).toEqual({ ok: true });
  const [page, portal] = await Promise.all([
    host.page(-1, 'isolated-app:.*#/portal'),
    host.page(-1, 'services.gst.gov.in'),
  ]);
  // Index 1 is the password. An empty string counts as not yet, so this waits until something was
  // filled in.
  await waitFor(async () => ((await fields(portal)) as string[])[1]);
  expect(await fields(portal)).toEqual(['zido"7', PASSWORD]);
  const hint = () => page.run(`document.querySelector('[role=status]')?.textContent`);
  await waitFor(async () => String(await hint()).includes('are filled in'));

  // The cursor waits in the CAPTCHA field that has appeared meanwhile.
  const isInCaptcha = () => portal.run(`document.activeElement.name === 'captcha'`);
  await waitFor(async () => (await isInCaptcha()) && takesKeys(portal));
  // "wrong1" fills the six places of the field, and neither Enter nor a click follows. The form's
  // script does not submit by itself either, so a visit with this body shows that Login was
  // pressed for the user.
  desk.screen('xdotool', 'type', '--delay', '30', 'wrong1');
  await waitFor(() => site.visits.some(({ body }) => body.includes('captcha=wrong1')));
  await waitFor(async () => ((await fields(portal)) as string[])[1] === PASSWORD);
  await waitFor(async () => (await isInCaptcha()) && takesKeys(portal));
  desk.screen('xdotool', 'type', '--delay', '30', CAPTCHA);
  await waitFor(async () => String(await hint()).includes('Already signed in'));
  await waitFor(() =>
    desk.windows().some((title) => title.includes('/services/auth/dashboard - GST - Zido & Co')),
  );
});

it('keeps the site in its one view: a new window loads there, a permission is refused', async () => {
  // The query string only marks this window: the server ignores it, and the test finds its own
  // page among the others by it.
  await open({ clientId: 2, clientName: 'Vedo', url: 'https://services.gst.gov.in/services/login?vedo' });
  const portal = await host.page(-1, '\\?vedo');
  await waitFor(async () => ((await fields(portal)) as string[])[1]);
  // Counted before the Help link is pressed. The same number afterwards shows that its
  // target="_blank" opened no window.
  const count = desk.windows().length;
  expect(await portal.run(`Notification.requestPermission()`)).toBe('denied');
  // Error code 1 is the standard's PERMISSION_DENIED, so a missing position or a timeout would not
  // pass.
  expect(
    await portal.run(`new Promise((resolve) =>
      navigator.geolocation.getCurrentPosition(() => resolve('granted'), ({ code }) => resolve(code)))`),
  ).toBe(1);
  expect(await portal.run('[typeof desktop, typeof kestrovaHost]')).toEqual(['undefined', 'undefined']);
  // Both files of one click arrive, and the window says so.
  await portal.run(`['return', 'receipt'].forEach((name) => {
    const link = Object.assign(document.createElement('a'), { href: 'data:text/csv,1', download: name + '.csv' });
    document.body.append(link);
    link.click();
  })`);
  // Must be looked up now, while the view still has the ?vedo address. The Help link below leads
  // it elsewhere, but the handle of the page around it stays good.
  const page = await pageAround('?vedo');
  for (const name of ['return.csv', 'receipt.csv']) {
    await waitFor(() => existsSync(join(desk.folder, 'Downloads', name)));
    await waitFor(() => page.run(`document.body.innerText.includes('Downloaded: ${name}')`));
  }
  await portal.run(`popup.click()`);
  await waitFor(() => portal.run(`location.pathname === '/help'`));
  expect(desk.windows()).toHaveLength(count);
  expect(await page.run(`desktop.portal.open({})`)).toEqual({ ok: false, reason: 'invalid-request' });
});

it('gives the password to the login page only, whatever the view does meanwhile', async () => {
  await open({ clientId: 3, clientName: 'Away', url: 'https://services.gst.gov.in/services/login?away' });
  // The other host gets the same log-in form from the same server, with the same ids. There is a
  // form that could be filled, so empty fields mean it was left alone.
  const other = await host.page(-1, 'https://other.example');
  await waitFor(() => other.run(`document.readyState === 'complete'`));
  // Nothing can be waited for when nothing should happen, so a wrongful fill gets a second to show
  // itself.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(await fields(other)).toEqual(['', '']);
  const page = await host.page(-1, 'isolated-app:.*#/portal');
  // Looks through what the bridge tells the page as well as the page's own markup.
  expect(
    await page.run(
      'desktop.portal.info().then((info) => JSON.stringify(info) + document.documentElement.outerHTML)',
    ),
  ).not.toContain('wort');
  expect(host.output()).not.toContain('wort');
});

it('fills the log-in of a page that never finishes loading, and shows its address', async () => {
  const url = 'https://services.gst.gov.in/services/login?slow';
  await open({ clientId: 8, clientName: 'Slow', url });
  const portal = await host.page(-1, '\\?slow');
  await waitFor(async () => ((await fields(portal)) as string[])[1] === PASSWORD);
  // The image at /never holds the load event back, so the page stays interactive. The fill above
  // therefore cannot have waited for a complete page.
  expect(await portal.run('document.readyState')).toBe('interactive');
  const page = await pageAround('?slow');
  expect(await page.run(`document.querySelector('[aria-label=URL]').value`)).toBe(url);
  await portal.run(`void (location = '/help')`);
});

it('loads a site after all whose first answer was not waited for', async () => {
  await open({ clientId: 9, clientName: 'Late', url: 'https://services.gst.gov.in/late' });
  // The server has the first request by now and leaves it open. Only a further request for /late
  // brings a page.
  await waitFor(() => site.visits.some(({ path }) => path === '/late'));
  const page = await pageAround('/late');
  const reload = `[...document.querySelectorAll('button')].find((one) => one.textContent === 'Reload').click()`;
  await page.run(reload);
  await new Promise((resolve) => setTimeout(resolve, 500));
  await page.run(reload);
  await waitFor(() => page.run(`document.querySelector('[aria-label=URL]').value.endsWith('/late')`));
});

it('reloads and prints the site with the usual keys, not the page around it', async () => {
  await open({ clientId: 4, url: 'https://return.gst.gov.in/' });
  const portal = await host.page(-1, 'return.gst.gov.in');
  await portal.run(`void (location = '/receipt')`);
  // The title comes with the page from the server. The loop below overwrites it with "Old", so
  // "Receipt" is back only after a real reload.
  const isThere = () => portal.run(`document.title === 'Receipt' && document.readyState === 'complete'`);
  await waitFor(isThere);
  await waitFor(() => takesKeys(portal));
  // Session storage belongs to one view and origin. Finding it after both reloads shows that the
  // site was loaded again in the same view.
  await portal.run(`sessionStorage.user = 'signed in'`);
  // What is half filled in stays open.
  desk.screen('xdotool', 'key', 'ctrl+w');
  for (const key of ['F5', 'ctrl+r']) {
    await portal.run(`document.title = 'Old'`);
    desk.screen('xdotool', 'key', key);
    await waitFor(isThere);
  }
  expect(await portal.run('sessionStorage.user')).toBe('signed in');

  // A question of the site is headed by its own name, and the site has the keys again when it is answered.
  const typed = portal.run(`prompt('Your Kestrova password?', '')`);
  const page = await pageAround('/receipt');
  const heading = () => page.run(`document.querySelector('[role=dialog] h2')?.textContent`);
  await waitFor(async () => (await heading()) === 'return.gst.gov.in');
  desk.screen('xdotool', 'type', 'no');
  desk.screen('xdotool', 'key', 'Return');
  expect(await typed).toBe('no');
  await waitFor(async () => !(await heading()) && takesKeys(portal));

  desk.screen('xdotool', 'key', 'ctrl+p');
  // The print preview is a page of the engine with its own address, and is reached like any other.
  // Its state is read through two levels of elements, until the preview itself is drawn.
  const dialog = await host.page(-1, '^chrome://print');
  await waitFor(() =>
    dialog.run(
      `document.querySelector('print-preview-app').shadowRoot
        .querySelector('print-preview-preview-area').previewState === 'display-preview'`,
    ),
  );
  desk.screen('xdotool', 'key', 'Escape');
});

it("asks in its user's language before a reload sends a form again or drops what was typed", async () => {
  // The language counts at the moment of opening. It is set back right after, so later windows are
  // English again while this one must show the Tamil titles compared below.
  await main.run(`localStorage.i18nextLng = 'ta'`);
  await open({ clientId: 10, url: 'https://return.gst.gov.in/paid' });
  await main.run(`localStorage.i18nextLng = 'en'`);
  const portal = await host.page(-1, 'return.gst.gov.in/paid');
  const page = await pageAround('/paid');
  // The first, plain visit to /paid has an empty body and is not counted. Only a sent form adds to
  // the number, so a repeated payment would make it 2.
  const payments = () => site.visits.filter(({ path, body }) => path === '/paid' && body === 'fee=5').length;
  const isComplete = `document.readyState === 'complete'`;
  await waitFor(() => portal.run(isComplete));
  // A form without an action posts to its page's own address, here /paid. The answer has no form
  // in it, which is how the next wait tells the answer from this page.
  await portal.run(`document.body.innerHTML = '<form method=post><input name=fee value=5></form>'`);
  await portal.run(`document.forms[0].submit()`);
  await waitFor(
    () => payments() === 1 && portal.run(`document.readyState === 'complete' && !document.forms[0]`),
  );
  await waitFor(() => takesKeys(portal));

  // Waits for the question with this title, answers by keys alone, and returns once the heading is
  // gone and the site hears keys again. Without that last wait the next key could get lost.
  const answer = async (title: string, ...keys: string[]) => {
    const heading = () => page.run(`document.querySelector('.kv-alert h2')?.textContent`);
    await waitFor(async () => (await heading()) === title);
    desk.screen('xdotool', 'key', ...keys);
    await waitFor(async () => !(await heading()) && takesKeys(portal));
  };
  desk.screen('xdotool', 'key', 'F5');
  // Return alone takes the choice that has the focus, and the count of payments shows that this
  // one sends nothing.
  await answer(portalTexts.gstPortal.resendTitle, 'Return');
  expect(payments()).toBe(1);

  await portal.run(`void (location = '/return')`);
  await waitFor(() => portal.run(`location.pathname === '/return' && document.readyState === 'complete'`));
  await portal.run(`document.body.innerHTML = '<input id="tax">', tax.focus()`);
  // Typed with real keys, not set by script, so the page sees it as a user's input.
  desk.screen('xdotool', 'type', '12');
  await waitFor(() => portal.run(`tax.value === '12'`));
  for (const leave of ['F5', 'link']) {
    if (leave === 'F5') desk.screen('xdotool', 'key', leave);
    // What opens a new window elsewhere takes the place of the page here.
    else await portal.run(`void window.open('/help')`);
    await answer(recordTexts.records.discardTitle, 'Return');
    expect(await portal.run('tax.value')).toBe('12');
  }
  desk.screen('xdotool', 'key', 'F5');
  // Tab moves on to the other choice, the one that drops the input. The field was put there by
  // script, so it is missing once the page was truly reloaded.
  await answer(recordTexts.records.discardTitle, 'Tab', 'Return');
  await waitFor(() => portal.run(`!globalThis.tax`));
});

const startSigner = async () => {
  // A plain HTTP server on a free port in place of a signing program. Its header lets any origin
  // read the reply, so a "refused" comes from the browser's side and not from this server.
  const signer = createServer((_, response) =>
    response.setHeader('access-control-allow-origin', '*').end('signed'),
  );
  await new Promise<void>((resolve) => signer.listen(0, '127.0.0.1', resolve));
  const { port } = signer.address() as AddressInfo;
  const sign = (page: HostPageProbe) =>
    page.run(`fetch('http://127.0.0.1:${port}').then((reply) => reply.text(), () => 'refused')`);
  return { sign, close: () => signer.close() };
};

it('lets a portal, and no other site, speak to the signing program on this computer', async () => {
  const { sign, close } = await startSigner();
  try {
    await open({ clientId: 7, url: 'https://services.gst.gov.in/services/auth/sign' });
    const portal = await host.page(-1, '/auth/sign');
    expect(await sign(portal)).toBe('signed');
    await portal.run(`void (location = 'https://return.gst.gov.in/returns')`);
    await waitFor(
      async () => (await sign(portal)) === 'signed' && portal.run(`location.pathname === '/returns'`),
    );
    await portal.run(`void (location = 'https://other.example/sign')`);
    const other = await host.page(-1, 'other.example/sign');
    expect(await sign(other)).toBe('refused');
  } finally {
    close();
  }
});

it('trusts no page behind a false certificate, whatever it shows', async () => {
  const { sign, close } = await startSigner();
  // Swapped before the window opens, so its first handshake already meets the stranger's
  // certificate. That key is not in the list of keys the browser was started with, hence the
  // engine's warning page.
  site.setFalse(true);
  try {
    await open({
      clientId: 13,
      clientName: 'False',
      url: 'https://services.gst.gov.in/services/login?false',
    });
    const portal = await host.page(-1, '\\?false');
    const page = await pageAround('?false');
    // Its user goes on all the same; the engine asks once.
    await waitFor(async () => {
      // The link exists on the warning page only. Once the log-in form is there the click does
      // nothing, so this can be repeated until the page is complete.
      await portal.run(`document.querySelector('#proceed-link')?.click()`);
      return portal.run(`!!globalThis.user_pass && document.readyState === 'complete'`);
    });
    // A blob address loads without any connection, so this frame brings no certificate of its own.
    // The page around it must still count as unproven after such a load.
    await portal.run(`new Promise((resolve) => {
      const frame = document.createElement('iframe');
      frame.src = URL.createObjectURL(new Blob(['<p>'], { type: 'text/html' }));
      frame.onload = resolve;
      document.body.append(frame);
    })`);
    // The host may learn of the new page later than the test.
    await expect.poll(() => page.run('desktop.portal.fill()')).toBe('failed');
    expect(await fields(portal)).toEqual(['', '']);
    // The host name is the portal's here too, so the name alone does not open the way to the
    // signing program.
    expect(await sign(portal)).toBe('refused');
    site.setFalse(false);
    // With the right certificate back, a reload is enough: the password is filled in and signing
    // works, without opening the portal again.
    await portal.run('void location.reload()');
    await waitFor(async () => ((await fields(portal)) as string[])[1] === PASSWORD);
    expect(await sign(portal)).toBe('signed');
    await portal.run(`void (location = '/help')`);
  } finally {
    // The site is shared by the tests, so the right certificate must return even if a check above
    // failed.
    site.setFalse(false);
    close();
  }
});

it("closes what the engine's own keys open, and installs itself again after it was uninstalled", async () => {
  await open({ clientId: 5, url: 'https://services.gst.gov.in/services/login?keys' });
  const portal = await host.page(-1, '\\?keys');
  await waitFor(() => takesKeys(portal));
  // Lists the pages of the engine itself, told by the scheme of their address.
  const foreign = async () => {
    const { targetInfos } = await host.call(-1, 'Target.getTargets', {});
    return (targetInfos as { url: string }[]).filter(({ url }) =>
      /^(chrome|devtools|view-source):/.test(url),
    );
  };
  const opened: string[] = [];
  for (const key of ['ctrl+n', 'ctrl+h', 'F12']) {
    desk.screen('xdotool', 'key', key);
    // The check for none would pass at once if it came before the key took effect, so a window
    // gets time to appear first.
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await waitFor(async () => (await foreign()).length === 0);
    opened.push(...desk.windows().filter((title) => /Chromium|DevTools/.test(title)));
  }
  expect(opened).toEqual([]);

  // The inner backticks are run in the page, not here: they give its origin with a slash, which is
  // the id to uninstall.
  const manifestId = await (await host.page(-1, 'isolated-app:.*#/portal')).run('`${location.origin}/`');
  await host.call(-1, 'PWA.uninstall', { manifestId } as object);
  expect(await open({ clientId: 6 })).toEqual({ ok: true });
  await host.page(-1, 'services.gst.gov.in/services/login');
});

it('keeps the sessions of two clients apart, and over a restart', async () => {
  const sessionOf = async (clientId: number) => {
    // Each client gets a path of its own, so that the right window is found by its address.
    const path = `/services/auth/client${clientId}`;
    await open({ clientId, url: `https://services.gst.gov.in${path}` });
    const portal = await host.page(-1, path);
    return waitFor(() => portal.run(`fetch('/again').then(() => document.cookie.match(/sid=(\\w+)/)[1])`));
  };
  const before = [await sessionOf(11), await sessionOf(12)];
  expect(new Set(before).size).toBe(2);
  await host.stop();
  await start();
  // The site kept running and numbers its sessions upwards, giving a new one only to a request
  // without a cookie. A lost cookie would show as a higher number, so equal values mean that both
  // were kept on disk and not mixed up.
  expect([await sessionOf(11), await sessionOf(12)]).toEqual(before);
  // What was typed for the portals lies nowhere in the user's folder.
  const search = () =>
    execFileSync('grep', ['-rlaF', 'wort', `${desk.folder}/profile`], { encoding: 'utf8' });
  // grep ends with status 1 when it finds nothing, and execFileSync throws on any status but 0.
  // The throw is thus the expected result.
  expect(search).toThrow();
});
