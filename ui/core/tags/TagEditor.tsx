/*
 * Draws the form for one tag, new or existing, with a name field, a choice of colours, a preview
 * and the buttons. It holds no state of its own: the text comes from the parent, and each
 * keystroke or colour goes back through `setText`. Saving, deleting and leaving are only reported,
 * and the parent decides which view follows.
 */
import { type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskTagText } from '../types/taskTag';
import { PALETTE } from './tagPalette';
import { TagChip } from './TagChip';

interface Props {
  isNew: boolean;
  text: TaskTagText;
  /**
   * Takes a function of the old text, so that a change of the name and one of the colour don't
   * overwrite each other.
   */
  setText: (update: (old: TaskTagText) => TaskTagText) => void;
  isSaving: boolean;
  isDeleting: boolean;
  /** Why it was not saved. */
  fault?: string;
  onSave: () => void;
  onDelete: () => void;
  onBack: () => void;
}

/** Name and colour of one tag. */
export function TagEditor({
  isNew,
  text,
  setText,
  isSaving,
  isDeleting,
  fault,
  onSave,
  onDelete,
  onBack,
}: Props) {
  const { t } = useTranslation();
  const { name, colorCode } = text;
  // Holds for the button and for Enter alike: a name of blanks only, such as "  ", can't be saved,
  // nor can anything while a save is running.
  const cannotSave = isSaving || !name.trim();
  const setColour = (colour: string) => setText((old) => ({ ...old, colorCode: colour }));

  // Bound to the name field alone, so Enter on a colour or a button still presses that.
  const onKeyDown = (event: KeyboardEvent) => {
    // While an input method is composing, Enter and Escape belong to it and must neither save nor
    // leave.
    if (event.nativeEvent.isComposing || (event.key !== 'Enter' && event.key !== 'Escape')) return;
    // Used up here: no form or dialog around the picker may act on it as well.
    event.preventDefault();
    event.stopPropagation();
    // Enter is used up even when saving isn't possible; it then does nothing, rather than reaching
    // a form around the picker.
    if (event.key === 'Escape') onBack();
    else if (!cannotSave) onSave();
  };

  return (
    <div className="tag-panel">
      <h4 className="tag-panel-heading">{isNew ? t('buttons.newTag') : t('buttons.editTag')}</h4>
      <input
        type="text"
        className="form-control"
        placeholder={t('buttons.tagName')}
        aria-label={t('buttons.tagName')}
        aria-invalid={!!fault}
        autoFocus
        value={name}
        onChange={(event) => setText((old) => ({ ...old, name: event.target.value }))}
        onKeyDown={onKeyDown}
      />
      {fault && (
        <p className="tag-panel-fault" role="alert">
          {fault}
        </p>
      )}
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
          title={t('buttons.customColour')}
          aria-label={t('buttons.customColour')}
          value={colorCode}
          onChange={(event) => setColour(event.target.value)}
        />
      </div>
      <div className="tag-preview">
        {t('buttons.preview')} <TagChip tag={{ id: 0, name: name || t('buttons.tagName'), colorCode }} />
      </div>
      <div className="tag-panel-actions">
        <button
          type="button"
          className="button button-primary"
          disabled={cannotSave}
          onClick={() => onSave()}
        >
          {isSaving ? t('leadCalls.save.saving') : isNew ? t('buttons.create') : t('common.save')}
        </button>
        {!isNew && (
          <button
            type="button"
            className="button tag-delete"
            title={t('buttons.deleteTag')}
            disabled={isDeleting}
            onClick={() => onDelete()}
          >
            {t('actionLegend.delete')}
          </button>
        )}
        <button type="button" className="button button-outline-primary" onClick={() => onBack()}>
          {t('gstPortal.back')}
        </button>
      </div>
    </div>
  );
}
