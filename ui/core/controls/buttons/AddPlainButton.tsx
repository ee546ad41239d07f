/*
 * Draws a light add button with an optional text beside the icon. With a label, the visible text
 * is its accessible name; without one, the title or a translated word is set as `aria-label`,
 * since the icon itself is hidden from screen readers.
 */
import { useTranslation } from 'react-i18next';
import { CirclePlus } from 'lucide-react';
import type { MouseEvent } from 'react';
import './AddPlainButton.css';

interface Props {
  label?: string;
  onClick?: (event: MouseEvent<HTMLButtonElement>) => void;
  id?: string;
  title?: string;
  /** Size of the icon. */
  height?: number;
  width?: number;
}

export function AddPlainButton({ label, onClick, id, title, height = 16, width = 16 }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      id={id}
      className="add-plain-button"
      title={title}
      aria-label={label ? undefined : title || t('buttons.add')}
      onClick={onClick}
    >
      <CirclePlus width={width} height={height} strokeWidth={1.5} aria-hidden />
      {label}
    </button>
  );
}
