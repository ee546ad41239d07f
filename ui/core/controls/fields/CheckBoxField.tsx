/*
 * Sets a check box into a form row. The id is settled here, so that the row's label and the box's
 * own label share it.
 */
import { useId } from 'react';
import { CheckBox, type CheckBoxProps } from './CheckBox';
import { FieldRow } from './FieldRow';

interface Props extends CheckBoxProps {
  fieldLabel?: string;
}

export function CheckBoxField({ fieldLabel, id, ...box }: Props) {
  const ownId = useId();
  return (
    <FieldRow label={fieldLabel} htmlFor={id ?? ownId}>
      <CheckBox id={id ?? ownId} {...box} />
    </FieldRow>
  );
}
