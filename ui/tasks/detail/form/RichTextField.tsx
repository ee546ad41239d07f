import { memo, useCallback, useState } from 'react';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { RichEditor } from '@/core/inputs/RichEditor';
import type { SetTask } from '../taskCopy';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  value: string | null | undefined;
  name: 'description' | 'adminNote';
  setTask: SetTask;
  placeholder?: string;
  anchor?: string;
  /** In a narrow window a plain text box takes the editor's place, unless there is formatting to keep. */
  canBePlain?: boolean;
}

/** A longer text with formatting. */
export const RichTextField = memo(function RichTextField(props: Props) {
  const { label, id, name, value, setTask, placeholder, anchor, canBePlain = false } = props;
  const change = useCallback(
    (event: { target: { value: string } }) => {
      const text = event.target.value;
      setTask((old) => ({ ...old, [name]: text }));
    },
    [name, setTask],
  );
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
            onChange={change}
          />
        ) : (
          <div role="group" aria-label={label}>
            <RichEditor content={value ?? ''} onChange={change} />
          </div>
        )}
      </FormField>
    </div>
  );
});
