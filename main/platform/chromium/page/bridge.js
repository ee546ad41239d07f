/**
 * Runs in every document of the host's windows before the page's own scripts, and gives the top
 * document of our own pages the frozen `desktop`. All others only lose the way to the host.
 * `kind` is "main", "portal", or "development" for a main window that keeps the browser's own commands.
 */
// eslint-disable-next-line @typescript-eslint/no-unused-vars -- called by the text that the host puts around it
function installBridge(ownOrigin, kind) {
  const toHost = globalThis.kestrovaHost;
  delete globalThis.kestrovaHost;
  if (!toHost || window.top !== window || location.origin !== ownOrigin) return undefined;

  const { parse, stringify } = JSON;
  const waiting = new Map();
  const listeners = new Map();
  let lastId = 0;

  const tell = (channel, payload) => toHost(stringify({ channel, payload }));
  const ask = (channel, payload) =>
    new Promise((resolve, reject) => {
      const id = ++lastId;
      const text = stringify({ id, channel, payload });
      waiting.set(id, { resolve, reject });
      toHost(text);
    });
  const listen = (channel, listener) => {
    const entry = { listener };
    if (!listeners.has(channel)) listeners.set(channel, new Set());
    listeners.get(channel).add(entry);
    return () => void listeners.get(channel).delete(entry);
  };

  // The host hands its replies and messages over here; a page that calls it only deceives itself.
  const receive = (text) => {
    const { id, error, channel, payload } = parse(text);
    if (id === undefined) {
      for (const { listener } of [...(listeners.get(channel) ?? [])]) {
        try {
          listener(payload);
        } catch (failure) {
          reportError(failure);
        }
      }
      return;
    }
    const { resolve, reject } = waiting.get(id) ?? {};
    waiting.delete(id);
    if (error === undefined) resolve?.(payload);
    else reject?.(new Error(error));
  };
  Object.defineProperty(globalThis, 'kestrovaReceive', { value: receive });

  const desktop = {
    session: {
      get: () => ask('session:get'),
      set: (value) => ask('session:set', value),
      clear: () => ask('session:clear'),
    },
    appVersion: () => ask('app:version'),
    activity: {
      configure: (config) => ask('activity:configure', config),
      onSignal: (listener) => listen('activity:signal', listener),
      onClosing: (listener) => listen('activity:closing', () => listener()),
      closingDone: () => tell('activity:closing-done'),
    },
    portal: {
      open: (request) => ask('portal:open', request),
      info: () => ask('portal:info'),
      fill: () => ask('portal:fill'),
      setAutoSubmit: (on) => ask('portal:auto-submit', on),
      onStatus: (listener) => listen('portal:status', listener),
    },
  };
  Object.values(desktop).forEach(Object.freeze);
  Object.defineProperty(globalThis, 'desktop', { value: Object.freeze(desktop), enumerable: true });

  listen('window:download', (detail) => dispatchEvent(new CustomEvent('page-download', { detail })));
  keepInWindow();
  return { ask, tell, listen };

  /** The window shows our own pages only: whatever leads elsewhere is left to the host. */
  function keepInWindow() {
    const leave = (address) => tell('window:leave', String(address));
    // The packaged application is one page; any other path would only show the browser's own error.
    const isOwn = (address) => {
      if (!URL.canParse(address)) return false;
      const { origin, protocol, pathname } = new URL(address);
      const isPage = kind === 'development' || pathname === location.pathname;
      return origin === ownOrigin && protocol === location.protocol && isPage;
    };

    window.open = (address) => {
      if (address && URL.canParse(address, location.href)) leave(new URL(address, location.href));
      return null;
    };
    navigation.addEventListener('navigate', (event) => {
      const { url, sameDocument } = event.destination;
      if (sameDocument || event.downloadRequest !== null) return;
      if (isOwn(url) && kind !== 'portal') return;
      event.preventDefault();
      leave(url);
    });
    const openedApart = (event) => {
      const link = event.target instanceof Element && event.target.closest('a[href]');
      if (!link || event.defaultPrevented || link.hasAttribute('download')) return;
      const apart = event.button === 1 || event.ctrlKey || event.metaKey || event.shiftKey;
      if (!apart && ['', '_self', '_top', '_parent'].includes(link.target)) return;
      event.preventDefault();
      leave(link.href);
    };
    // Dialogs let no click out; on the way down only what leads to other sites is sure to be followed.
    const leadsOut = (event) => {
      const link = event.target instanceof Element && event.target.closest('a[href]');
      if (link && link.origin !== ownOrigin) openedApart(event);
    };
    for (const click of ['click', 'auxclick']) {
      window.addEventListener(click, leadsOut, true);
      window.addEventListener(click, openedApart);
    }

    // The host is asked before the page goes, and holds up a close until the page has finished.
    if (kind !== 'portal') {
      window.addEventListener('beforeunload', (event) => event.preventDefault());
      window.close = () => tell('window:close');
    }
    let resized;
    window.addEventListener('resize', () => {
      clearTimeout(resized);
      resized = setTimeout(() => tell('window:resized', { width: outerWidth, height: outerHeight }), 300);
    });
    if (kind !== 'development') dropBrowserCommands();
  }

  /** The browser's own commands that reload or close the page, and lose what was typed, or open its windows. */
  function dropBrowserCommands() {
    const keep = (event) => {
      const key = event.key.toLowerCase();
      const withControl = event.ctrlKey || event.metaKey;
      const reloads = key === 'f5' || (withControl && key === 'r');
      // The host turns it into a reload of the site.
      if (reloads && kind === 'portal') return;
      const command = withControl && ['n', 't', 'u', 'o', 's'].includes(key);
      // A window without a menu is closed by its frame; on macOS the key for it is the system's own.
      const closes = event.ctrlKey && ['w', 'f4'].includes(key);
      // F7 would ask whether to move a cursor through the text.
      if (reloads || command || closes || key === 'f7') event.preventDefault();
    };
    // On the way down: dialogs let no key out.
    window.addEventListener('keydown', keep, true);
    window.addEventListener('contextmenu', (event) => {
      const editable =
        event.target instanceof Element && event.target.closest('input, textarea, [contenteditable]');
      if (!editable && !String(getSelection())) event.preventDefault();
    });
  }
}
