import { useTranslation } from 'react-i18next';
import type { TaskTag } from '../types/taskTag';
import './TagChip.css';

interface Props {
  tag: TaskTag;
  /** With it the chip ends in a mark that takes the tag away. */
  onRemove?: () => void;
  size?: 'sm' | 'xs';
}

/** A tag in its own colour, as it is shown everywhere. */
export function TagChip({ tag: { name, colorCode }, onRemove, size = 'sm' }: Props) {
  return (
    <span
      className={`tag-chip tag-chip-${size}`}
      // The added digits are the opacity: a faint ground and a clearer edge of the same colour.
      style={{ color: colorCode, backgroundColor: `${colorCode}20`, border: `1px solid ${colorCode}60` }}
    >
      <span className="tag-dot" style={{ backgroundColor: colorCode }} />
      <span className="tag-chip-name">{name}</span>
      {onRemove && <RemoveMark name={name} onRemove={onRemove} />}
    </span>
  );
}

function RemoveMark({ name, onRemove }: { name: string; onRemove: () => void }) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className="tag-chip-remove"
      title={t('buttons.removeTag')}
      aria-label={`${t('buttons.removeTag')} ${name}`}
      onClick={(event) => {
        event.stopPropagation();
        onRemove();
      }}
    >
      ×
    </button>
  );
}
