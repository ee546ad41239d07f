import Check from 'lucide-react/icons/check';
import ChevronDown from 'lucide-react/icons/chevron-down';
import { useRef } from 'react';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { keepInWindow } from '@/core/sheet/filters/keepInWindow';
import type { TaskTag } from '@/core/types/taskTag';
import { closeOnEscape } from '@/core/sheet/filters/closeOnEscape';
import '@/core/sheet/filters/FilterPill.css';
import './TaskTagFilterPill.css';

interface Props {
  allTags: readonly TaskTag[];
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
  const pill = useRef<HTMLDivElement>(null);
  useOnClickOutside(pill, onToggleOpen, isOpen);
  if (allTags.length === 0) return null;

  const isActive = selectedTagIds.size > 0;
  return (
    <div ref={pill} className="filter-pill" onKeyDown={closeOnEscape(isOpen, onToggleOpen)}>
      <button
        type="button"
        className={`filter-pill-button ${isActive ? 'is-active' : ''}`}
        aria-expanded={isOpen}
        onClick={() => onToggleOpen()}
      >
        {isActive && <span className="filter-pill-dot" />}
        <span className="filter-pill-text">
          <span className="filter-pill-label">Tags</span>
          <span className="filter-pill-value">
            {isActive ? `${selectedTagIds.size} selected` : 'All Tags'}
          </span>
        </span>
        <ChevronDown size={14} className="filter-pill-arrow" aria-hidden />
      </button>
      {isOpen && (
        <div ref={keepInWindow} className="filter-pill-list task-tag-filter-list">
          {allTags.map(({ id, name, colorCode }) => {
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
          {isActive && (
            <button
              type="button"
              className="filter-pill-option task-tag-filter-clear"
              onClick={() => onClear()}
            >
              Clear all
            </button>
          )}
        </div>
      )}
    </div>
  );
}
