import { useCallback, useState, type KeyboardEvent } from 'react';
import { useIsReadOnly } from '../controls/fields/useIsReadOnly';
import { EditingArea, isBlankHtml } from './EditingArea';
import { RichToolbar } from './RichToolbar';
import './RichEditor.css';

/** Like an input's change event; callers read the whole HTML from `target.value`. */
interface RichTextEvent {
  target: { value: string; name?: undefined };
}

interface Props {
  /** Names the field for those who can't see it. */
  label: string;
  /** An empty text takes one line until it is written in. */
  folds?: boolean;
  content: string;
  onChange: (event: RichTextEvent) => void;
}

/** Alt+F10 leads from the text to its tools, the arrows from one to the next, Escape back. */
function goToTools(event: KeyboardEvent<HTMLElement>) {
  const tools = [
    ...event.currentTarget.querySelectorAll<HTMLElement>('.rich-editor-toolbar > :is(button, select)'),
  ];
  const at = tools.indexOf(document.activeElement as HTMLElement);
  const steps: Record<string, number> = { ArrowRight: at + 1, ArrowLeft: at - 1 + tools.length };
  const step = steps[event.key];
  const isAsking = event.altKey && event.key === 'F10';
  let target: HTMLElement | null | undefined;
  if (isAsking) target = tools[0];
  else if (at >= 0 && step !== undefined) target = tools[step % tools.length];
  else if (at >= 0 && event.key === 'Escape')
    target = event.currentTarget.querySelector<HTMLElement>('[role=textbox]');
  if (!target) return;
  event.preventDefault();
  event.stopPropagation();
  target.focus();
}

/** The field for texts that are stored as HTML. */
export function RichEditor({ content, onChange, label, folds = false }: Props) {
  const isReadOnly = useIsReadOnly();
  const [isSource, setSource] = useState(false);
  const [area, setArea] = useState<HTMLDivElement | null>(null);
  const report = useCallback((value: string) => onChange({ target: { value } }), [onChange]);
  const toggleSource = useCallback(() => setSource((on) => !on), []);
  // Once opened it stays so: what lies below must not move while the mouse is pressed on it.
  const [isOpened, setOpened] = useState(!folds);
  const isFolded = !isOpened && isBlankHtml(content);
  return (
    <div
      className={isFolded ? 'rich-editor is-folded' : 'rich-editor'}
      onFocus={() => !isReadOnly && setOpened(true)}
      onKeyDown={goToTools}
    >
      {isSource ? (
        <textarea
          className="rich-editor-source"
          aria-label="HTML"
          spellCheck={false}
          value={content}
          onChange={(event) => report(event.target.value)}
        />
      ) : (
        <EditingArea
          ref={setArea}
          label={label}
          content={content}
          onChange={report}
          isReadOnly={isReadOnly}
        />
      )}
      {!isReadOnly && <RichToolbar area={area} isSource={isSource} onToggleSource={toggleSource} />}
    </div>
  );
}
