import { InputV2 } from '../controls/fields/InputV2';
import { RecordField } from './RecordField';
import type { RecordForm } from './useRecordForm';
import './ColourField.css';

interface Props<T extends { colorCode?: string | null }> {
  form: RecordForm<T>;
  label: string;
}

const HEX = /^#[\da-f]{6}$/i;

/** A colour to type or to pick; a word such as "teal" stays as it was typed. */
export function ColourField<T extends { colorCode?: string | null }>({ form, label }: Props<T>) {
  const code = form.values.colorCode ?? '';
  return (
    <RecordField form={form} name="colorCode" label={label}>
      {(control) => (
        <>
          <InputV2 {...control} value={code} onChange={form.change} />
          <input
            type="color"
            name="colorCode"
            className="colour-picker"
            aria-label={label}
            value={HEX.test(code) ? code : '#000000'}
            onChange={form.change}
          />
        </>
      )}
    </RecordField>
  );
}
