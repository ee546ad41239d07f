/** The ref of a list below its button: at the right edge it moves back into the window. */
export function keepInWindow(list: HTMLElement | null): void {
  if (!list) return;
  const beyond = list.getBoundingClientRect().right + 8 - document.documentElement.clientWidth;
  if (beyond > 0) list.style.left = `${-beyond}px`;
}
