import { memo, useCallback, useState } from 'react';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { RichEditor } from '@/core/richText/RichEditor';
import { htmlOfPlainText, isFormatted, plainTextOf } from '@/core/text/plainText';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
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
  const put = useCallback((html: string) => setTask((old) => ({ ...old, [name]: html })), [name, setTask]);
  const change = useCallback((event: { target: { value: string } }) => put(event.target.value), [put]);
  // Once it is there the editor stays: deleting the last formatted word must not exchange the field.
  const [needsEditor, setNeedsEditor] = useState(false);
  if (!needsEditor && isFormatted(value ?? '')) setNeedsEditor(true);
  const isPlain = useIsNarrow() && canBePlain && !needsEditor;
  return (
    <FormField label={label} htmlFor={isPlain ? id : undefined} anchor={anchor}>
      {isPlain ? (
        <textarea
          id={id}
          className="form-control"
          rows={1}
          placeholder={placeholder}
          value={plainTextOf(value ?? '')}
          onChange={({ target }) => put(htmlOfPlainText(target.value))}
        />
      ) : (
        <div role="group" aria-label={label}>
          <RichEditor folds label={label} content={value ?? ''} onChange={change} />
        </div>
      )}
    </FormField>
  );
});
