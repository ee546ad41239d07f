/** In the desktop window these keys would open pages of the engine that draws it. */
function dropKey(event: KeyboardEvent): void {
  if (event.key === 'F1' || (event.key === 'Escape' && event.shiftKey)) event.preventDefault();
}

/** A file dropped beside the field for it would be opened in a window of its own. */
function refuseFile(event: DragEvent): void {
  const { dataTransfer: carried, target } = event;
  if (event.defaultPrevented || !carried?.types.includes('Files')) return;
  const field = target instanceof Element && target.closest('input[type="file"], [contenteditable="true"]');
  // A formatted text takes pictures, and has done so by the time of the drop.
  if (field && (field.matches('input') || event.type === 'dragover')) return;
  event.preventDefault();
  carried.dropEffect = 'none';
}

export function keepBrowserPagesAway(): void {
  // On the way down: dialogs let no key out.
  window.addEventListener('keydown', dropKey, true);
  window.addEventListener('dragover', refuseFile);
  window.addEventListener('drop', refuseFile);
}
