/*
 * Draws an edit button with no content: the icon has to come from its style classes, and the
 * accessible name from the title or a translated word.
 */
import { useTranslation } from 'react-i18next';
import type { IconButtonProps } from './IconButton';
import './actionColours.css';
import './EditIconPlainButton.css';

type Props = Pick<IconButtonProps, 'onClick' | 'title' | 'id' | 'disabled'>;

/** The edit icon without the room of a button, for dense rows. */
export function EditIconPlainButton({ onClick, title, id, disabled }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      id={id}
      className="plain-icon-button edit-icon-button drawn-icon edit-icon-plain"
      title={title}
      aria-label={title || t('actionLegend.edit')}
      disabled={disabled}
      onClick={onClick}
    />
  );
}
