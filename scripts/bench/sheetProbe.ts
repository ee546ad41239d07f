/** Runs in the page before its own scripts: notes when the tasks arrive and times what follows an action. */
export const SHEET_PROBE = `
  const probe = (window.sheetProbe = {
    dataAt: 0,
    /** The request that brought the rows. */
    request: undefined,
    get reply() {
      const { response } = probe.request;
      return typeof response === 'string' ? response : new TextDecoder().decode(response);
    },
  });

  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (...args) {
    const isSheet = () => /\\/(tasks\\/(board|masterstatus\\/3|paged)|LeadCalls)\\?/.test(this.responseURL);
    let arrived = 0;
    this.addEventListener('load', () => (arrived = performance.now()));
    // The page has read the reply by now: its own listener came first.
    this.addEventListener('loadend', () => {
      if (!isSheet()) return;
      probe.request = this;
      const read = performance.now();
      // While a browser is driven from outside, it hands the whole reply on before it goes on with the page. This
      // pause isn't ours. An ordinary timer would wait behind the page's drawing.
      scheduler.postTask(
        () => (probe.dataAt = arrived + performance.now() - read),
        { priority: 'user-blocking' },
      );
    });
    return send.apply(this, args);
  };

  /** The moment at which the next frame has been drawn, before any work that waits behind it. */
  probe.drawn = () =>
    new Promise((resolve) =>
      requestAnimationFrame(() =>
        scheduler.postTask(() => resolve(performance.now()), { priority: 'user-blocking' }),
      ),
    );

  probe.rowsDrawn = new Promise((resolve) => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector('.sheet-row, .task-list-row')) return;
      watch.disconnect();
      probe.drawn().then((at) => resolve(at - probe.dataAt));
    });
    watch.observe(document, { childList: true, subtree: true });
  });

  /** Scrolls a little in every frame and gives the lengths of the frames, in order of length. */
  probe.scroll = async (box, frames = 240) => {
    const lengths = [];
    let last = await new Promise(requestAnimationFrame);
    for (let i = 0; i < frames; i++) {
      box.scrollTop += 60;
      const now = await new Promise(requestAnimationFrame);
      lengths.push(now - last);
      last = now;
    }
    return lengths.sort((a, b) => a - b);
  };

  /** For each key pressed in the box: until it was drawn there, and until the rows that it leaves were. */
  probe.watchKeys = (input, countRows) => {
    const keys = [];
    const onKey = async () => {
      const start = performance.now();
      const key = { shown: (await probe.drawn()) - start };
      keys.push(key);
      const rows = countRows(input.value);
      while (!rows()) if ((await probe.drawn()) - start > 2000) return;
      key.result = performance.now() - start;
    };
    input.addEventListener('keydown', onKey, true);
    probe.endKeys = () => input.removeEventListener('keydown', onKey, true);
    return keys;
  };

  /** How many rows are drawn anew by a click: React gives each of them new properties. */
  probe.redrawnBy = async (click) => {
    const propertiesOf = (row) => row[Object.keys(row).find((key) => key.startsWith('__reactProps'))];
    const before = new Map([...document.querySelectorAll('.sheet-table tr:not(.sheet-gap)')].map((row) => [row, propertiesOf(row)]));
    click();
    await probe.drawn();
    return [...before].filter(([row, properties]) => propertiesOf(row) !== properties).length;
  };
`;
