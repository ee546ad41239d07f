/** Runs in every document of a portal's site, whose unused keys go to the page around it. */
addEventListener('keydown', (event) => {
  const prints = (event.ctrlKey || event.metaKey) && event.key.toLowerCase() === 'p';
  // A window closed by a slip of the hand takes a half-filled return with it.
  const closes = event.ctrlKey && ['w', 'f4'].includes(event.key.toLowerCase());
  // F7 would ask whether to move a cursor through the text.
  if (event.defaultPrevented || (!prints && !closes && event.key !== 'F7')) return;
  event.preventDefault();
  if (prints) top.postMessage('kestrova:print', '*');
});
if (top === window)
  addEventListener('message', ({ data }) => {
    if (data === 'kestrova:print') print();
  });

const typedIn = new Set();
addEventListener('input', (event) => event.isTrusted && typedIn.add(event.composedPath()[0]), true);
/** Whether the user would lose what was typed here. A log-in is soon filled in again. */
globalThis.kestrovaHasEntries = () =>
  [...typedIn].some(
    (field) =>
      field.value !== '' &&
      field.isConnected &&
      field.checkVisibility() &&
      !field.form?.querySelector('[type=password]'),
  );

// The engine waits forever for what another site shows in a frame of the printed page.
const siteOf = (host) =>
  host
    .split('.')
    .slice(/\.\w{2,3}\.\w\w$/.test(host) ? -3 : -2)
    .join('.');
const isForeign = ({ src }) =>
  URL.canParse(src) && siteOf(new URL(src).hostname) !== siteOf(location.hostname);
let hidden = [];
addEventListener('beforeprint', () => {
  hidden = [...document.querySelectorAll('iframe')]
    .filter(isForeign)
    .map((frame) => [frame, frame.style.cssText]);
  for (const [frame] of hidden) frame.style.setProperty('display', 'none', 'important');
});
addEventListener('afterprint', () => {
  for (const [frame, style] of hidden) frame.style.cssText = style;
});
