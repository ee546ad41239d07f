/*
 * Draws a pill that opens a list of tags to switch on and off. Selection and open state arrive as
 * props and each click leaves through a callback, so the pill looks the same until its owner
 * passes new props.
 */
import Check from 'lucide-react/icons/check';
import { PillFrame } from '@/core/sheet/filters/PillFrame';
import type { TaskTag } from '@/core/types/taskTag';
import './TaskTagFilterPill.css';

interface Props {
  allTags: readonly TaskTag[];
  /**
   * The pill's count is the size of this set, not the number of listed tags found in it.
   */
  selectedTagIds: ReadonlySet<number>;
  isOpen: boolean;
  /** Asks the owner to open or close the list. */
  onToggleOpen: () => void;
  onToggleTag: (id: number) => void;
  onClear: () => void;
}

/** Filters tasks by their tags; its owner keeps the selection and which list is open. */
export function TaskTagFilterPill({
  allTags,
  selectedTagIds,
  isOpen,
  onToggleOpen,
  onToggleTag,
  onClear,
}: Props) {
  // Without tags there is nothing to choose, so the pill is left out altogether.
  if (allTags.length === 0) return null;
  // Two ids give "2 selected" and an active pill; none gives "All Tags", an inactive pill and no
  // "Clear all".
  const count = selectedTagIds.size;
  return (
    <PillFrame
      label="Tags"
      value={count > 0 ? `${count} selected` : 'All Tags'}
      isActive={count > 0}
      isOpen={isOpen}
      onToggle={onToggleOpen}
      listClass="task-tag-filter-list"
    >
      {allTags.map(({ id, name, colorCode }) => {
        // The pressed state for screen readers, the class and the tick all follow from this one
        // value and cannot disagree.
        const isSelected = selectedTagIds.has(id);
        return (
          <button
            key={id}
            type="button"
            aria-pressed={isSelected}
            className={`filter-pill-option ${isSelected ? 'is-selected' : ''}`}
            onClick={() => onToggleTag(id)}
          >
            <span className="task-tag-filter-colour" style={{ backgroundColor: colorCode }} />
            <span className="task-tag-filter-name">{name}</span>
            {isSelected && <Check size={14} aria-hidden />}
          </button>
        );
      })}
      {count > 0 && (
        <button type="button" className="filter-pill-option task-tag-filter-clear" onClick={() => onClear()}>
          Clear all
        </button>
      )}
    </PillFrame>
  );
}
