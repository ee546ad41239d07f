import { type KeyboardEvent } from 'react';
import type { TaskTagText } from '../types/taskTag';
import { PALETTE } from './tagPalette';
import { TagChip } from './TagChip';

interface Props {
  isNew: boolean;
  text: TaskTagText;
  setText: (update: (old: TaskTagText) => TaskTagText) => void;
  isSaving: boolean;
  onSave: () => void;
  onDelete: () => void;
  onBack: () => void;
}

/** Name and colour of one tag. */
export function TagEditor({ isNew, text, setText, isSaving, onSave, onDelete, onBack }: Props) {
  const { name, colorCode } = text;
  const cannotSave = isSaving || !name.trim();
  const setColour = (colour: string) => setText((old) => ({ ...old, colorCode: colour }));

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.nativeEvent.isComposing || (event.key !== 'Enter' && event.key !== 'Escape')) return;
    // Used up here: no form or dialog around the picker may act on it as well.
    event.preventDefault();
    event.stopPropagation();
    if (event.key === 'Escape') onBack();
    else if (!cannotSave) onSave();
  };

  return (
    <div className="tag-panel">
      <h4 className="tag-panel-heading">{isNew ? 'New tag' : 'Edit tag'}</h4>
      <input
        type="text"
        className="form-control"
        placeholder="Tag name"
        aria-label="Tag name"
        autoFocus
        value={name}
        onChange={(event) => setText((old) => ({ ...old, name: event.target.value }))}
        onKeyDown={onKeyDown}
      />
      <div className="tag-colours">
        {PALETTE.map((colour) => (
          <button
            key={colour}
            type="button"
            className="tag-colour"
            style={{ backgroundColor: colour, color: colour }}
            title={colour}
            aria-label={colour}
            aria-pressed={colour === colorCode}
            onClick={() => setColour(colour)}
          />
        ))}
        <input
          type="color"
          title="Custom colour"
          aria-label="Custom colour"
          value={colorCode}
          onChange={(event) => setColour(event.target.value)}
        />
      </div>
      <div className="tag-preview">
        Preview: <TagChip tag={{ id: 0, name: name || 'Tag name', colorCode }} />
      </div>
      <div className="tag-panel-actions">
        <button
          type="button"
          className="button button-primary"
          disabled={cannotSave}
          onClick={() => onSave()}
        >
          {isSaving ? 'Saving…' : isNew ? 'Create' : 'Save'}
        </button>
        {!isNew && (
          <button
            type="button"
            className="button tag-delete"
            title="Delete this tag"
            onClick={() => onDelete()}
          >
            Delete
          </button>
        )}
        <button type="button" className="button button-outline-primary" onClick={() => onBack()}>
          Back
        </button>
      </div>
    </div>
  );
}
