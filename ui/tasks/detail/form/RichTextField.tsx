import { useState } from 'react';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { RichEditor } from '@/core/inputs/RichEditor';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  value: string | null | undefined;
  onChange: (value: string) => void;
  placeholder?: string;
  anchor?: string;
  /** In a narrow window a plain text box takes the editor's place, unless there is formatting to keep. */
  canBePlain?: boolean;
}

/** A longer text with formatting. */
export function RichTextField({
  label,
  id,
  value,
  onChange,
  placeholder,
  anchor,
  canBePlain = false,
}: Props) {
  // Asked once: a "<" typed into the text box must not exchange the field under the user's hands.
  const [isFormatted] = useState(() => /<\/?[a-z]/i.test(value ?? ''));
  const isPlain = useIsNarrow() && canBePlain && !isFormatted;
  return (
    <div className="task-form-text">
      <FormField label={label} htmlFor={isPlain ? id : undefined} anchor={anchor}>
        {isPlain ? (
          <textarea
            id={id}
            className="form-control"
            rows={5}
            placeholder={placeholder}
            value={value ?? ''}
            onChange={(event) => onChange(event.target.value)}
          />
        ) : (
          <div role="group" aria-label={label}>
            <RichEditor content={value ?? ''} onChange={(event) => onChange(event.target.value)} />
          </div>
        )}
      </FormField>
    </div>
  );
}
