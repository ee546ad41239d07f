/*
 * Ties an optional label to the bare check box by one id, the caller's or else a generated one, so
 * that pressing the label toggles the box.
 */
import { useId } from 'react';
import { CheckBoxV2, type CheckBoxV2Props } from './CheckBoxV2';
import './CheckBox.css';

export interface CheckBoxProps extends Omit<CheckBoxV2Props, 'additionalClass'> {
  label?: string;
}

export function CheckBox({ label, id, ...box }: CheckBoxProps) {
  const ownId = useId();
  return (
    <span className="check-box-labelled">
      <CheckBoxV2 id={id ?? ownId} {...box} />
      {label && <label htmlFor={id ?? ownId}>{label}</label>}
    </span>
  );
}
