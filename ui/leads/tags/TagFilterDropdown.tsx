import { ChevronDown } from 'lucide-react';
import { useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { matchesText } from '@/core/text/matchesText';
import type { LeadTag } from '@/core/types/lead';
import './TagFilterDropdown.css';

interface Props {
  /** Nothing while they are read: it keeps its place, and goes only where there are none. */
  allTags: readonly LeadTag[] | undefined;
  selectedTagIds: ReadonlySet<number>;
  /** Toggles one tag; the caller keeps the choice. */
  onChange: (tagId: number) => void;
  onClear: () => void;
}

/** Narrows leads to those with any of the chosen tags. */
export function TagFilterDropdown({ allTags, selectedTagIds, onChange, onClear }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const box = useRef<HTMLDivElement>(null);
  const opener = useRef<HTMLButtonElement>(null);
  useOnClickOutside(box, () => setOpen(false), isOpen);
  const found = useMemo(
    () => allTags?.filter(({ name }) => matchesText(name, search)) ?? [],
    [allTags, search],
  );
  if (allTags?.length === 0) return null;

  const count = selectedTagIds.size;
  return (
    <div
      ref={box}
      className="tag-filter"
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || !isOpen) return;
        event.stopPropagation();
        setOpen(false);
        opener.current?.focus();
      }}
    >
      <button
        ref={opener}
        type="button"
        className={count ? 'tag-filter-button is-active' : 'tag-filter-button'}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {count
          ? count > 1
            ? t('buttons.severalTags', { number: count })
            : t('buttons.oneTag')
          : t('buttons.allTags')}
        <ChevronDown size={14} aria-hidden />
      </button>
      {isOpen && (
        <div className="tag-filter-list">
          <input
            className="form-control"
            placeholder={`${t('buttons.searchTags')}…`}
            aria-label={t('buttons.searchTags')}
            autoFocus
            value={search}
            onChange={({ target }) => setSearch(target.value)}
          />
          <div className="tag-filter-options">
            {found.map(({ id, name, colorCode }) => (
              <label key={id} title={name}>
                <input type="checkbox" checked={selectedTagIds.has(id)} onChange={() => onChange(id)} />
                <span className="tag-filter-dot" style={{ backgroundColor: colorCode }} />
                <span className="tag-filter-name">{name}</span>
              </label>
            ))}
            {found.length === 0 && <p>{t('buttons.noTags')}</p>}
          </div>
          {count > 0 && (
            <footer>
              {t('buttons.selected', { number: count })}
              <button
                type="button"
                className="link-button"
                onClick={() => {
                  onClear();
                  setOpen(false);
                }}
              >
                {t('buttons.clearAll')}
              </button>
            </footer>
          )}
        </div>
      )}
    </div>
  );
}
