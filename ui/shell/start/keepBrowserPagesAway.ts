/** In the desktop window these keys would open pages of the engine that draws it. */
export function keepBrowserPagesAway(): void {
  window.addEventListener('keydown', (event) => {
    if (event.key === 'F1' || (event.key === 'Escape' && event.shiftKey)) event.preventDefault();
  });
}
