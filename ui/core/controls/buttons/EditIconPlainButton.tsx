import { useTranslation } from 'react-i18next';
import { Pencil } from 'lucide-react';
import type { IconButtonProps } from './IconButton';
import './actionColours.css';

interface Props extends Pick<IconButtonProps, 'onClick' | 'title' | 'id' | 'disabled'> {
  width?: number;
  height?: number;
}

/** The edit icon without the room of a button, for dense rows. */
export function EditIconPlainButton({ onClick, title, id, disabled, width = 16, height = 16 }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      id={id}
      className="plain-icon-button edit-icon-button"
      title={title}
      aria-label={title || t('actionLegend.edit')}
      disabled={disabled}
      onClick={onClick}
    >
      <Pencil width={width} height={height} strokeWidth={1.5} aria-hidden />
    </button>
  );
}
