/*
 * Passes its attributes to a plain input, and makes it read-only when it has a value but no
 * `onChange`, unless `readOnly` says otherwise.
 */
import type { ComponentProps } from 'react';

export interface InputTextProps extends Omit<ComponentProps<'input'>, 'placeholder'> {
  placeHolder?: string;
}

/** An input without a look of its own. */
export function InputText({ placeHolder, type = 'text', readOnly, ...attributes }: InputTextProps) {
  const { value, onChange } = attributes;
  return (
    <input
      type={type}
      placeholder={placeHolder}
      readOnly={readOnly ?? (value !== undefined && !onChange)}
      {...attributes}
    />
  );
}
