import { InputText, type InputTextProps } from './InputText';

/** An input in the standard look. */
export function InputV2({ className = 'form-control', ...attributes }: InputTextProps) {
  return <InputText className={className} {...attributes} />;
}
