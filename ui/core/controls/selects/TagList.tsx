/*
 * Draws a pill with a cross for each tag and reports a pressed cross by the tag's place in the
 * list.
 */
import { X } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { Listed } from './useSelectMenu';

interface Props {
  tags: readonly Listed[];
  isDisabled: boolean;
  /**
   * Gets the place, not the tag, so that TagField can pass one unchanging callback; a new function
   * at each render would defeat the memo.
   */
  onRemove: (place: number) => void;
}

/** Drawn anew only when the tags change: there may be thousands, and typing beside them must stay quick. */
export const TagList = memo(function TagList({ tags, isDisabled, onRemove }: Props) {
  const remove = useTranslation().t('checklist.remove');
  return tags.map((tag, place) => (
    <span key={tag.value} className="tag-field-tag" title={tag.label}>
      <span>{tag.label}</span>
      {!isDisabled && (
        <button
          type="button"
          tabIndex={-1}
          aria-label={`${remove} ${tag.label}`}
          onMouseDown={(event) => {
            // Keeps the press from moving the focus, and from reaching the field, which would open
            // or close its list.
            event.preventDefault();
            event.stopPropagation();
          }}
          onClick={(event) => {
            event.stopPropagation();
            onRemove(place);
          }}
        >
          <X size={12} aria-hidden />
        </button>
      )}
    </span>
  ));
});
