/*
 * Puts a checkbox into a labelled row, tying both together by the given id or else by a generated
 * one.
 */
import { useId } from 'react';
import { CheckBox, type CheckBoxProps } from './CheckBox';
import { FieldRow } from './FieldRow';

export interface CheckBoxFieldProps extends CheckBoxProps {
  fieldLabel?: string;
}

export function CheckBoxField({ fieldLabel, id, ...box }: CheckBoxFieldProps) {
  const ownId = useId();
  return (
    <FieldRow label={fieldLabel} htmlFor={id ?? ownId}>
      <CheckBox id={id ?? ownId} {...box} />
    </FieldRow>
  );
}
