import { useCallback, useState } from 'react';
import { EditingArea } from './EditingArea';
import { RichToolbar } from './RichToolbar';
import './RichEditor.css';

/** Like an input's change event; callers read the whole HTML from `target.value`. */
interface RichTextEvent {
  target: { value: string; name?: undefined };
}

interface Props {
  content: string;
  onChange: (event: RichTextEvent) => void;
}

/** The field for texts that are stored as HTML. */
export function RichEditor({ content, onChange }: Props) {
  const [isSource, setSource] = useState(false);
  const [area, setArea] = useState<HTMLDivElement | null>(null);
  const report = useCallback((value: string) => onChange({ target: { value } }), [onChange]);
  const toggleSource = useCallback(() => setSource((on) => !on), []);
  return (
    <div className="rich-editor">
      <RichToolbar area={area} isSource={isSource} onToggleSource={toggleSource} />
      {isSource ? (
        <textarea
          className="rich-editor-source"
          aria-label="HTML"
          spellCheck={false}
          value={content}
          onChange={(event) => report(event.target.value)}
        />
      ) : (
        <EditingArea ref={setArea} content={content} onChange={report} />
      )}
    </div>
  );
}
