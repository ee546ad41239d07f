import { useCallback, useLayoutEffect, useRef, type Ref } from 'react';
import { sanitizeStored } from '@/core/text/sanitizeHtml';

interface Props {
  content: string;
  onChange: (html: string) => void;
  ref?: Ref<HTMLDivElement>;
}

/** Two texts that differ only in how the browser writes blanks and line breaks count as the same. */
const plain = (html: string) => html.replace(/&nbsp;|[\u00a0\u202f]/g, ' ').replace(/<br \/>/g, '<br>');

export function EditingArea({ content, onChange, ref }: Props) {
  const area = useRef<HTMLDivElement | null>(null);
  /** The text as last received or reported, and as the browser gives it back: it writes some marks in its own way. */
  const known = useRef<{ text?: string; html: string }>({ html: '' });

  useLayoutEffect(() => {
    const element = area.current;
    const { text } = known.current;
    if (!element || (text !== undefined && plain(text) === plain(content))) return;
    // Written by others: nothing in it may act.
    element.innerHTML = sanitizeStored(content);
    known.current = { text: content, html: element.innerHTML };
    if (document.activeElement === element) getSelection()?.selectAllChildren(element);
    if (document.activeElement === element) getSelection()?.collapseToEnd();
  }, [content]);

  const report = () => {
    const html = area.current?.innerHTML ?? '';
    if (html === known.current.html) return;
    known.current = { text: html, html };
    onChange(html);
  };

  const setArea = useCallback(
    (element: HTMLDivElement | null) => {
      area.current = element;
      if (typeof ref === 'function') ref(element);
      else if (ref) ref.current = element;
    },
    [ref],
  );

  return (
    <div
      ref={setArea}
      className="rich-editor-area"
      contentEditable
      suppressContentEditableWarning
      role="textbox"
      aria-multiline
      onInput={report}
      onKeyDown={report}
      onKeyUp={report}
      onBlur={report}
    />
  );
}
