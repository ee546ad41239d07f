import i18next from 'i18next';
import {
  useCallback,
  useLayoutEffect,
  useRef,
  type KeyboardEvent,
  type Ref,
  type SyntheticEvent,
} from 'react';
import { sanitizeHtml } from '@/core/text/sanitizeHtml';
import { showWarningToast } from '../feedback/toasts';
import { pictureFiles, usePastedPictures } from './pastedPicture';

/** Nothing but blanks and tags, as an empty paragraph is. */
export const isBlankHtml = (html: string): boolean => html.replace(/<[^>]*>|&nbsp;/g, '').trim() === '';

interface Props {
  label: string;
  content: string;
  onChange: (html: string) => void;
  isReadOnly?: boolean;
  ref?: Ref<HTMLDivElement>;
}

/** Two texts that differ only in how the browser writes blanks and line breaks count as the same. */
const plain = (html: string) => html.replace(/&nbsp;|[\u00a0\u202f]/g, ' ').replace(/<br \/>/g, '<br>');

export function EditingArea({ label, content, onChange, isReadOnly = false, ref }: Props) {
  const area = useRef<HTMLDivElement | null>(null);
  /** The text as last received or reported, and as the browser gives it back: it writes some marks in its own way. */
  const known = useRef<{ text?: string; html: string }>({ html: '' });
  /** The text as it came in: one that is typed and taken back is that text again. */
  const given = useRef(known.current);

  useLayoutEffect(() => {
    const element = area.current;
    const { text } = known.current;
    if (!element || (text !== undefined && plain(text) === plain(content))) return;
    // Written by others: nothing in it may act.
    element.innerHTML = sanitizeHtml(content);
    known.current = { text: content, html: element.innerHTML };
    given.current = known.current;
    if (document.activeElement === element) getSelection()?.selectAllChildren(element);
    if (document.activeElement === element) getSelection()?.collapseToEnd();
  }, [content]);

  const report = () => {
    const html = area.current?.innerHTML ?? '';
    if (html === known.current.html) return;
    const isEmpty = isBlankHtml(html) && !/<(img|hr|li)\b/i.test(html);
    const text = html === given.current.html ? (given.current.text ?? '') : isEmpty ? '' : html;
    known.current = { text, html };
    onChange(text);
  };

  const takePictures = usePastedPictures();
  /** What comes from other programs is held to the marks that are shown later. */
  const take = (event: SyntheticEvent, data: DataTransfer) => {
    const pictures = [...data.files].filter(({ type }) => type.startsWith('image/'));
    const html = data.getData('text/html');
    if (!pictures.length && !html) return;
    event.preventDefault();
    const text = html && sanitizeHtml(html.replace(/<img[^>]*>/gi, ''));
    // Spreadsheets and word processors add a picture of the text that they give as well.
    if (text && !isBlankHtml(text)) document.execCommand('insertHTML', false, text);
    else if (pictures.length) return takePictures(pictures);
    const inside = pictureFiles(html);
    if (inside.length) takePictures(inside);
    else if (!pictures.length && /<img/i.test(html)) showWarningToast(i18next.t('records.picturesLeftOut'));
  };

  /** The desktop window keeps this key from the browser's own editing. */
  const takeKey = (event: KeyboardEvent) => {
    if (
      (event.ctrlKey || event.metaKey) &&
      !event.shiftKey &&
      !event.altKey &&
      event.key.toLowerCase() === 'u'
    ) {
      event.preventDefault();
      document.execCommand('underline');
    }
    report();
  };

  const setArea = useCallback(
    (element: HTMLDivElement | null) => {
      area.current = element;
      if (typeof ref === 'function') ref(element);
      else if (ref) ref.current = element;
    },
    [ref],
  );

  if (isReadOnly) {
    return (
      <div
        ref={setArea}
        className="rich-editor-area"
        role="textbox"
        aria-multiline
        aria-readonly
        aria-label={label}
        tabIndex={0}
      />
    );
  }
  return (
    <div
      ref={setArea}
      className="rich-editor-area"
      contentEditable
      suppressContentEditableWarning
      role="textbox"
      aria-multiline
      aria-label={label}
      onInput={report}
      onPaste={(event) => take(event, event.clipboardData)}
      onDrop={(event) => take(event, event.dataTransfer)}
      onKeyDown={takeKey}
      onKeyUp={report}
      onBlur={report}
    />
  );
}
