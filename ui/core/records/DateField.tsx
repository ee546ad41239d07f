import { DateInputV2 } from '../controls/fields/DateInputV2';
import { RecordField } from './RecordField';
import type { RecordForm } from './useRecordForm';

interface Props<T extends object> {
  form: RecordForm<T>;
  name: keyof T & string;
  label: string;
}

/** A day of a record; of a stored point in time its day counts. */
export const DateField = <T extends object>({ form, name, label }: Props<T>) => (
  <RecordField form={form} name={name} label={label}>
    {(control) => (
      <DateInputV2
        {...control}
        value={String(form.values[name] ?? '').slice(0, 10)}
        widthClass="100"
        onChange={form.change}
      />
    )}
  </RecordField>
);
