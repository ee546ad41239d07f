import type { MouseEventHandler } from 'react';
import { InfoIcon } from '@/core/controls/icons/InfoIcon';
import './InfoIconButton.css';

interface Props {
  onClick?: MouseEventHandler<HTMLButtonElement>;
  id?: string;
  /** The hint. */
  title?: string;
}

/** Stands by a field's label and gives its hint on pointing. */
export function InfoIconButton({ onClick, id, title }: Props) {
  return (
    <button
      type="button"
      className="info-icon-button"
      id={id}
      title={title}
      aria-label={title}
      onClick={onClick}
    >
      <InfoIcon />
    </button>
  );
}
