import type { ComponentProps } from 'react';
import { PasswordInput } from '../controls/fields/PasswordInput';
import { RecordField } from './RecordField';
import type { RecordForm } from './useRecordForm';

interface Props<T extends { password?: string | null }> extends Pick<
  ComponentProps<typeof PasswordInput>,
  'placeholder' | 'revealTitle' | 'showStrengthIndicator' | 'username'
> {
  form: RecordForm<T>;
  label: string;
}

/** The password of a client's log-in or of a colleague, never the user's own. */
export const PasswordField = <T extends { password?: string | null }>({
  form,
  label,
  placeholder = '',
  ...input
}: Props<T>) => (
  <RecordField form={form} name="password" label={label}>
    {(control) => (
      <PasswordInput
        {...control}
        {...input}
        placeholder={placeholder}
        value={form.values.password ?? ''}
        formChange={form.change}
        handleKeyDown={form.onKeyDown}
        isOthers
      />
    )}
  </RecordField>
);
