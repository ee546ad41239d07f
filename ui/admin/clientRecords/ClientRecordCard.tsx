/*
 * Shows one record of a client as a card: an initial, a title with id and chips, and tiles of
 * labelled values. It holds no state and changes nothing itself; the edit and remove buttons call
 * back to the list that owns the record. Those buttons are left out in a list-only view, and
 * otherwise each goes through the access check for its own permission.
 */
import { Pencil, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import type { FeatureCode } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

interface Props {
  feature: FeatureCode;
  id: number;
  /** Its first letter stands for the record. */
  name: string | null | undefined;
  title: ReactNode;
  /**
   * Each chip's text is also its React key, so the chips of one card must differ. The same goes
   * for the labels of the tiles.
   */
  chips?: readonly string[];
  tiles: readonly { label: string; value: ReactNode }[];
  isListOnly: boolean;
  onEdit: () => void;
  onRemove: () => void;
}

const edit = [permissions.edit];
const deletion = [permissions.delete];

export function ClientRecordCard({
  feature,
  id,
  name,
  title,
  chips = [],
  tiles,
  isListOnly,
  onEdit,
  onRemove,
}: Props) {
  const { t } = useTranslation();
  // Builds both buttons. The icon also decides the style: the pencil gets the edit class and any
  // other icon the delete class. The spoken label adds the name, or the id when the name is empty,
  // so that equal buttons on many cards can be told apart.
  const button = (label: string, onClick: () => void, Icon: typeof Pencil, verb: string[]) => (
    <AccessInlineButton
      featureCode={feature}
      permission={verb}
      className={`icon-button ${Icon === Pencil ? 'edit-icon-button' : 'delete-icon-button'}`}
      title={label}
      aria-label={`${label}: ${name || id}`}
      onClick={onClick}
    >
      <Icon size={16} strokeWidth={1.5} aria-hidden />
    </AccessInlineButton>
  );
  // Array.from splits the name by code points, so a first character made of two UTF-16 units isn't
  // cut in half. "ann" gives "A"; a null or empty name gives "?".
  return (
    <article className="client-record-card">
      <header>
        <span className="client-record-card-initial" aria-hidden>
          {Array.from(name ?? '')[0]?.toUpperCase() ?? '?'}
        </span>
        <div className="client-record-card-name">
          <h3>{title}</h3>
          <p>
            {t('columnDefs.id')} {id}
          </p>
          {chips.length > 0 && (
            <p className="client-record-card-chips">
              {chips.map((chip) => (
                <span key={chip}>{chip}</span>
              ))}
            </p>
          )}
        </div>
        {!isListOnly && (
          <>
            {button(t('actionLegend.edit'), onEdit, Pencil, edit)}
            {button(t('checklist.remove'), onRemove, Trash2, deletion)}
          </>
        )}
      </header>
      <dl>
        {tiles.map(({ label, value }) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </article>
  );
}
