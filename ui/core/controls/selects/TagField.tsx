import { ChevronDown } from 'lucide-react';
import { useCallback, useEffect, useRef, type KeyboardEvent, type MouseEvent } from 'react';
import { SelectInput } from './SelectInput';
import { SelectMenu } from './SelectMenu';
import { TagList } from './TagList';
import type { Listed, SelectMenuState } from './useSelectMenu';
import './SelectBase.css';
import './TagField.css';

interface Props<O extends Listed> {
  menu: SelectMenuState<O>;
  tags: readonly O[];
  onRemove: (tag: O) => void;
  inputId?: string;
  /** Shown in the text box; its name for assistive technology in any case. */
  hint?: string;
  /** The hint also stays beside tags. */
  keepsHint?: boolean;
  opensOnFocus?: boolean;
  isDisabled?: boolean;
  look?: 'field' | 'sheet';
  /** Said when there is nothing to choose. */
  emptyText?: string;
  /** Sees the keys first; a key that it marks as handled goes no further. */
  onKeyDown?: (event: KeyboardEvent) => void;
}

/** The field of all pickers that take several options: a pill for each, then the text box. */
export function TagField<O extends Listed>({
  menu,
  tags,
  onRemove,
  inputId,
  hint,
  keepsHint = false,
  opensOnFocus = false,
  isDisabled = false,
  look = 'field',
  emptyText,
  onKeyDown,
}: Props<O>) {
  const field = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const newest = useRef({ tags, onRemove, menu });
  useEffect(() => {
    newest.current = { tags, onRemove, menu };
  });
  const removeAt = useCallback((place: number) => {
    const { current } = newest;
    const tag = current.tags[place];
    if (tag) current.onRemove(tag);
    // Whoever takes somebody out types the next name at once; it must not land in the field that was used before.
    input.current?.focus();
    if (!current.menu.isOpen) current.menu.close();
  }, []);

  const onMouseDown = (event: MouseEvent) => {
    if (isDisabled || event.button !== 0) return;
    if (event.target !== input.current) event.preventDefault();
    const hadFocus = document.activeElement === input.current;
    input.current?.focus();
    if (!menu.isOpen) {
      if (hadFocus || !opensOnFocus) menu.open();
    } else if (!menu.search && event.detail < 2) menu.close();
  };
  const handleKey = (event: KeyboardEvent<HTMLInputElement>) => {
    onKeyDown?.(event);
    const last = tags.at(-1);
    // Held down to clear the search, the key stops at its first letter.
    const isRemoving = event.key === 'Backspace' && !menu.search && !event.repeat;
    if (isRemoving && last) onRemove(last);
    else menu.onKeyDown(event);
  };

  return (
    <div
      ref={field}
      className={`field-look select-base select-base--${look} tag-field ${isDisabled ? 'is-disabled' : ''}`}
      onMouseDown={onMouseDown}
    >
      <div className="tag-field-tags">
        <TagList tags={tags} isDisabled={isDisabled} onRemove={removeAt} />
        <SelectInput
          ref={input}
          menu={menu}
          id={inputId}
          disabled={isDisabled}
          placeholder={keepsHint || tags.length === 0 ? hint : undefined}
          aria-label={inputId ? undefined : hint}
          onFocus={opensOnFocus ? menu.open : undefined}
          onKeyDown={handleKey}
          onBlur={menu.close}
        />
      </div>
      <ChevronDown className="select-base-arrow" size={15} aria-hidden />
      {menu.isOpen && (
        <SelectMenu
          menu={menu}
          field={field}
          isSelected={(option) => isTaken(tags, option)}
          emptyText={emptyText}
        />
      )}
    </div>
  );
}

const isTaken = (tags: readonly Listed[], option: Listed) => tags.some(({ value }) => value === option.value);
