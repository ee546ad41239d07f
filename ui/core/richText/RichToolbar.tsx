/*
 * Draws the tools above the editing area and carries them out with `document.execCommand`, which
 * works on the current selection. Events of the area keep the pressed marks, the block choice and
 * a copy of the newest selection up to date. A control that takes the focus, such as the style
 * list or the link prompt, has that copy put back before its command runs. While the HTML source
 * is shown, only the button that leads back remains.
 */
import { Link, List, ListOrdered } from 'lucide-react';
import { useCallback, useEffect, useRef, useState, type MouseEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { LinkPrompt } from './LinkPrompt';
import { blockAtSelection, linkAtSelection, rangeIn, removeLink, returnTo } from './selection';

interface Props {
  area: HTMLDivElement | null;
  isSource: boolean;
  onToggleSource: () => void;
}

/**
 * `command` is the name given to `execCommand`; it also serves as React key and as the name looked
 * up in `active`.
 */
type Command = [title: TextKey, face: ReactNode, command: string];

const UNDO: Command[] = [
  ['buttons.undo', '↶', 'undo'],
  ['buttons.redo', '↷', 'redo'],
];
const CHARACTERS: Command[] = [
  ['buttons.bold', '𝐁', 'bold'],
  ['buttons.italic', '𝑰', 'italic'],
  ['buttons.underline', <u key="u">𝐔</u>, 'underline'],
  ['buttons.strike', <s key="s">ab</s>, 'strikeThrough'],
];
const LISTS: Command[] = [
  ['buttons.numberedList', <ListOrdered key="ol" size={17} aria-hidden />, 'insertOrderedList'],
  ['buttons.bulletList', <List key="ul" size={17} aria-hidden />, 'insertUnorderedList'],
];
const STYLES = [
  ['DIV', 'Normal'],
  ['H1', '𝗛𝗲𝗮𝗱𝗲𝗿 𝟭'],
  ['H2', 'Header 2'],
  ['PRE', '𝙲𝚘𝚍𝚎'],
] as const;
/**
 * Commands that can be on or off at the caret. Undo, redo and clearing the format have no such
 * state and are not asked for.
 */
const STATES = [...CHARACTERS, ...LISTS].map(([, , command]) => command);

export function RichToolbar({ area, isSource, onToggleSource }: Props) {
  const { t } = useTranslation();
  const [active, setActive] = useState('');
  const [block, setBlock] = useState('');
  const [linking, setLinking] = useState(false);
  /** The newest selection in the area, for the controls that take the focus. */
  const range = useRef<Range | undefined>(undefined);

  // Runs again when the area changes, as it does after a visit to the source view, so that the
  // listeners sit on the element now shown.
  useEffect(() => {
    if (!area) return;
    const follow = () => {
      const focused = document.activeElement === area;
      // Without a range inside the area the former one stays, so there is still a place to return
      // to.
      if (focused) range.current = rangeIn(area) ?? range.current;
      // Joined into one string, such as "bold insertOrderedList", because React skips the render
      // when an equal string is set; a new array would differ each time.
      setActive(focused ? STATES.filter((name) => document.queryCommandState(name)).join(' ') : '');
      // Left alone when the focus goes, so the style list still shows the block's format while it
      // is being used.
      if (focused) setBlock(blockAtSelection(area));
    };
    // This event comes from the document for selections anywhere on the page, hence the focus test
    // in `follow`.
    document.addEventListener('selectionchange', follow);
    area.addEventListener('input', follow);
    area.addEventListener('focus', follow);
    area.addEventListener('blur', follow);
    return () => {
      document.removeEventListener('selectionchange', follow);
      area.removeEventListener('input', follow);
      area.removeEventListener('focus', follow);
      area.removeEventListener('blur', follow);
    };
  }, [area]);

  const run = useCallback(
    (command: string, value?: string) => {
      if (!area) return;
      // A focused area has its live selection, which is newer than or equal to the saved one; only
      // otherwise is the saved range put back.
      returnTo(area, document.activeElement === area ? undefined : range.current);
      document.execCommand(command, false, value);
    },
    [area],
  );

  const link = (event: MouseEvent) => {
    event.preventDefault();
    if (!area) return;
    returnTo(area, document.activeElement === area ? undefined : range.current);
    // Reads the document's selection, so it has to come after `returnTo`.
    const present = linkAtSelection(area);
    if (present) removeLink(present);
    else setLinking(true);
  };

  // Ends the prompt for OK and Cancel alike. The focus is still outside the area at this point, so
  // `run` puts the link on the saved range.
  const endLinking = (address?: string) => {
    setLinking(false);
    if (address) run('createLink', address);
    else if (area) returnTo(area, range.current);
  };

  const buttons = (commands: Command[]) =>
    commands.map(([title, face, command]) => (
      <ToolButton
        key={command}
        title={t(title)}
        pressed={active.split(' ').includes(command)}
        onMouseDown={(event) => {
          // Keeps the browser from moving the focus to the button, which would take it from the
          // text.
          event.preventDefault();
          run(command);
        }}
      >
        {face}
      </ToolButton>
    ));

  const sourceButton = (
    <ToolButton title={t('buttons.htmlMode')} pressed={isSource} onClick={onToggleSource}>
      {'</>'}
    </ToolButton>
  );
  // Must stay below the hooks, since React needs the same ones called on every render.
  if (isSource) return <div className="rich-editor-toolbar">{sourceButton}</div>;
  return (
    <>
      <div className="rich-editor-toolbar" role="toolbar">
        {buttons(UNDO)}
        <Divider />
        {buttons(CHARACTERS)}
        <Divider />
        {buttons(LISTS)}
        <Divider />
        <ToolButton title={t('buttons.link')} onMouseDown={link}>
          <Link size={15} aria-hidden />
        </ToolButton>
        {buttons([['buttons.clearFormatting', 'T̲ₓ', 'removeFormat']])}
        {sourceButton}
        <Divider />
        <select
          className="rich-editor-styles"
          title={t('buttons.styles')}
          aria-label={t('buttons.styles')}
          tabIndex={-1}
          value={block}
          onChange={(event) => run('formatBlock', event.target.value)}
        >
          <option value="" hidden>
            {t('buttons.styles')}
          </option>
          {STYLES.map(([tag, label]) => (
            <option key={tag} value={tag}>
              {label}
            </option>
          ))}
        </select>
      </div>
      {linking && <LinkPrompt onDone={endLinking} />}
    </>
  );
}

const Divider = () => <span className="rich-editor-divider" />;

interface ToolButtonProps {
  title: string;
  /**
   * The link button leaves it out, so no `aria-pressed` is written and it isn't announced as a
   * toggle.
   */
  pressed?: boolean;
  children: ReactNode;
  onMouseDown?: (event: MouseEvent) => void;
  onClick?: () => void;
}

/** Acts when the mouse goes down, so that the text keeps the focus and its selection. */
function ToolButton({ title, pressed, children, onMouseDown, onClick }: ToolButtonProps) {
  return (
    <button
      type="button"
      tabIndex={-1}
      className="rich-editor-tool"
      title={title}
      aria-label={title}
      aria-pressed={pressed}
      onMouseDown={onMouseDown}
      onClick={(event) => {
        // With the mouse, `onMouseDown` has already run and the click's `detail` is 1 or more;
        // running it again would switch bold on and straight off. A click made by a key has 0.
        onClick?.();
        // Pressed by a key.
        if (event.detail === 0) onMouseDown?.(event);
      }}
    >
      <span aria-hidden>{children}</span>
    </button>
  );
}
