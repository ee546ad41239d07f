/** Tells the host when the user leaves the computer or locks it, and when they are back. */
if (window.top === window && 'IdleDetector' in window) {
  const detector = new IdleDetector();
  const tell = () =>
    globalThis.kestrovaPower(JSON.stringify({ user: detector.userState, screen: detector.screenState }));
  detector.addEventListener('change', tell);
  detector.start({ threshold: 60_000 }).then(tell, () => undefined);
}
