import { useMemo, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { matchesText } from '../text/matchesText';
import type { TaskTag } from '../types/taskTag';
import { TagChip } from './TagChip';

interface Props {
  tags: readonly TaskTag[];
  /** Those on the record. */
  chosen: readonly TaskTag[];
  search: string;
  setSearch: (text: string) => void;
  onToggle: (tag: TaskTag) => void;
  onEdit: (tag: TaskTag) => void;
  onCreate: () => void;
  onLeave: () => void;
}

/** The company's tags with a tick for each that is on the record. */
export function TagList({ tags, chosen, search, setSearch, onToggle, onEdit, onCreate, onLeave }: Props) {
  const { t } = useTranslation();
  const found = useMemo(() => tags.filter(({ name }) => matchesText(name, search)), [tags, search]);

  const leaveOnEscape = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    event.stopPropagation();
    onLeave();
  };

  return (
    <div className="tag-panel" onKeyDown={leaveOnEscape}>
      <input
        type="text"
        className="form-control"
        placeholder={`${t('buttons.searchTags')}…`}
        aria-label={t('buttons.searchTags')}
        autoFocus
        value={search}
        onChange={(event) => setSearch(event.target.value)}
      />
      <div className="tag-panel-list">
        {found.map((tag) => (
          <div key={tag.id} className="tag-panel-row">
            <label>
              <input
                type="checkbox"
                checked={chosen.some(({ id }) => id === tag.id)}
                onChange={() => onToggle(tag)}
              />
              <TagChip tag={tag} />
            </label>
            <button
              type="button"
              className="icon-button"
              title={t('buttons.editTag')}
              aria-label={`Edit tag ${tag.name}`}
              onClick={() => onEdit(tag)}
            >
              ✎
            </button>
          </div>
        ))}
        {found.length === 0 && <p className="tag-panel-empty">{t('buttons.noTags')}</p>}
      </div>
      <button type="button" className="tag-panel-create" onClick={() => onCreate()}>
        {t('buttons.createTag')}
      </button>
    </div>
  );
}
