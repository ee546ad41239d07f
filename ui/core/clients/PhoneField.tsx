import { useState, type FormEvent } from 'react';
import PhoneInput, { parsePhoneNumber } from 'react-phone-number-input';
import flags from 'react-phone-number-input/flags';
import 'react-phone-number-input/style.css';
import './PhoneField.css';

const HOME = 'IN';

interface Props {
  id?: string;
  value?: string | null;
  onChange: (value: string) => void;
}

/** The number as the phone input takes it; nothing when the text is no single phone number. */
const international = (text: string) => (/^\+\d+$/.test(text) ? text : parsePhoneNumber(text, HOME)?.number);

/** A phone number with the flag of its country. */
export function PhoneField({ id, value, onChange }: Props) {
  const text = value?.trim() ?? '';
  // Older records hold texts such as two numbers; those stay plain text, as the phone input would drop them.
  const [isPlain] = useState(() => text !== '' && !international(text));
  if (isPlain) {
    return (
      <input
        type="tel"
        id={id}
        className="form-control"
        value={value ?? ''}
        onChange={(event) => onChange(event.target.value)}
      />
    );
  }
  return (
    <PhoneInput
      id={id}
      className="phone-field"
      numberInputProps={inputLook}
      onBeforeInput={replaceWhole}
      flags={flags}
      defaultCountry={HOME}
      value={international(text)}
      onChange={(number) => {
        if ((number ?? '') !== (international(text) ?? '')) onChange(number ?? '');
      }}
    />
  );
}

/** Typed over a number from abroad, one without a country's code is no number from abroad. */
function replaceWhole({ currentTarget: input }: FormEvent<HTMLInputElement>) {
  if (input.selectionStart === 0 && input.selectionEnd === input.value.length) document.execCommand('delete');
}

const inputLook = { className: 'form-control' };
