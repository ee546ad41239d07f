const BLOCKS = ['DIV', 'H1', 'H2', 'PRE'];

function startElement(area: HTMLElement): Element | null {
  const node = getSelection()?.anchorNode;
  if (!node || !area.contains(node)) return null;
  return node instanceof Element ? node : node.parentElement;
}

/** The link that holds the selection. */
export function linkAtSelection(area: HTMLElement): HTMLAnchorElement | null {
  const link = startElement(area)?.closest('a');
  return link && area.contains(link) ? link : null;
}

/** The block format at the selection, when it is one that the editor offers. */
export function blockAtSelection(area: HTMLElement): string {
  const block = startElement(area)?.closest('div, h1, h2, h3, h4, h5, h6, pre, p, blockquote, li, td');
  return block && block !== area && area.contains(block) && BLOCKS.includes(block.tagName)
    ? block.tagName
    : '';
}

export function rangeIn(area: HTMLElement): Range | undefined {
  const selection = getSelection();
  if (!selection?.rangeCount || !area.contains(selection.anchorNode)) return undefined;
  return selection.getRangeAt(0).cloneRange();
}

/** Gives the area the focus and, when a control of the toolbar had taken it, the selection back. */
export function returnTo(area: HTMLElement, range?: Range): void {
  if (!area.contains(document.activeElement)) area.focus();
  if (!range) return;
  const selection = getSelection();
  selection?.removeAllRanges();
  selection?.addRange(range);
}

export function removeLink(link: HTMLAnchorElement): void {
  // The browser only removes a link that is selected whole.
  const selection = getSelection();
  const wasCaret = selection?.isCollapsed;
  selection?.selectAllChildren(link);
  document.execCommand('unlink');
  if (wasCaret) selection?.collapseToEnd();
}
