/*
 * Draws the search field, the tags that match it and a button for a new one. The tags come from
 * `read`, the ticks from `chosen` and the search text from the parent, so what is typed outlasts
 * this list when the picker changes to the editor and back. Each action is handed up through a
 * callback; nothing is changed here.
 */
import { useMemo, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadingSpinner } from '../controls/display/LoadingSpinner';
import { ReadFailed } from '../controls/display/ReadFailed';
import { matchesText } from '../text/matchesText';
import type { TaskTag } from '../types/taskTag';
import { TagChip } from './TagChip';

interface Props {
  /**
   * Without `data` the list is either still loading or, with `failed`, offers `reload`. Once there
   * is data it is shown, whatever `failed` says.
   */
  read: { data?: readonly TaskTag[]; failed: boolean; reload: () => unknown };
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
export function TagList({ read, chosen, search, setSearch, onToggle, onEdit, onCreate, onLeave }: Props) {
  const { t } = useTranslation();
  // Undefined until there is data, which is not the same as empty: undefined leads to the spinner
  // or the failure, an empty list to the note that there are no tags.
  const found = useMemo(
    () => read.data?.filter(({ name }) => matchesText(name, search)),
    [read.data, search],
  );

  // Sits on the whole panel, so Escape works from the search field, a tick or a button. It is
  // stopped here, or a dialog around the picker could close as well.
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
        {found?.map((tag) => (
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
              aria-label={`${t('buttons.editTag')} ${tag.name}`}
              onClick={() => onEdit(tag)}
            >
              ✎
            </button>
          </div>
        ))}
        {!found &&
          (read.failed ? (
            <ReadFailed retry={() => void read.reload()} />
          ) : (
            <LoadingSpinner variant="inline" />
          ))}
        {found?.length === 0 && <p className="tag-panel-empty">{t('buttons.noTags')}</p>}
      </div>
      <button type="button" className="tag-panel-create" onClick={() => onCreate()}>
        {t('buttons.createTag')}
      </button>
    </div>
  );
}
