import { ChevronDown, X } from 'lucide-react';
import {
  useCallback,
  useId,
  useImperativeHandle,
  useRef,
  type FocusEventHandler,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
} from 'react';
import { useTranslation } from 'react-i18next';
import { SelectInput } from './SelectInput';
import { SelectMenu } from './SelectMenu';
import { useSelectMenu, type Listed } from './useSelectMenu';
import './SelectBase.css';

interface Props<O extends Listed> {
  options: readonly O[];
  /** The chosen option. */
  value: O | null | undefined;
  /** Called with null when the choice was cleared. */
  onChange: (option: O | null) => void;
  inputId?: string;
  name?: string;
  placeholder?: string;
  isDisabled?: boolean;
  isClearable?: boolean;
  /** "field" in forms and toolbars, "sheet" in the cells of a table. */
  look?: 'field' | 'sheet';
  className?: string;
  onBlur?: FocusEventHandler<HTMLInputElement>;
  ariaLabel?: string;
  /** Marks the field at fault. */
  isInvalid?: boolean;
  /** Drawn in place of the label, in the list and as the chosen value. */
  drawOption?: (option: O) => ReactNode;
  /** Said when there is nothing to choose. */
  emptyText?: string;
  ref?: Ref<{ focus(): void }>;
}

/** The searchable single select under all others; quick with thousands of options. */
export function SelectBase<O extends Listed>({
  options,
  value,
  onChange,
  inputId,
  name,
  placeholder = 'Select One',
  isDisabled = false,
  isClearable = false,
  look = 'field',
  className = '',
  onBlur,
  ariaLabel,
  isInvalid,
  drawOption,
  emptyText,
  ref,
}: Props<O>) {
  const { t } = useTranslation();
  const field = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const valueId = useId();
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);

  const isSelected = useCallback((option: O) => option.value === value?.value, [value]);
  const menu = useSelectMenu({
    options,
    onChoose: onChange,
    selectedPlace: () => (value ? options.findIndex(isSelected) : 0),
  });
  const canClear = isClearable && !isDisabled && Boolean(value);

  const onMouseDown = (event: MouseEvent) => {
    if (isDisabled || event.button !== 0) return;
    // A press in the text box sets its caret; anywhere else it must not take the focus away.
    if (event.target !== input.current) event.preventDefault();
    input.current?.focus();
    // The second press of a double click closes nothing.
    if (!menu.isOpen) menu.open();
    else if (!menu.search && event.detail < 2) menu.close();
  };
  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    // Held down to clear the search, the key stops at its first letter.
    const isClearing = ['Backspace', 'Delete'].includes(event.key) && !menu.search && !event.repeat;
    if (canClear && isClearing) onChange(null);
    else menu.onKeyDown(event);
  };

  return (
    <div
      ref={field}
      className={`field-look select-base select-base--${look} ${isDisabled ? 'is-disabled' : ''} ${className}`}
      onMouseDown={onMouseDown}
    >
      <span id={valueId} className={value ? 'select-base-value' : 'select-base-value is-hint'}>
        {!menu.search && (value ? (drawOption?.(value) ?? value.label) : placeholder)}
      </span>
      <SelectInput
        ref={input}
        menu={menu}
        id={inputId}
        name={name}
        disabled={isDisabled}
        aria-label={ariaLabel}
        aria-invalid={isInvalid || undefined}
        aria-describedby={valueId}
        title={value?.label}
        onKeyDown={onKeyDown}
        onBlur={(event) => {
          menu.close();
          onBlur?.(event);
        }}
      />
      {canClear && (
        <button
          type="button"
          className="select-base-clear"
          tabIndex={-1}
          aria-label={t('taskSheet.clearFilter')}
          onMouseDown={(event) => {
            event.preventDefault();
            event.stopPropagation();
          }}
          onClick={() => {
            onChange(null);
            // What is typed next is meant for this field.
            input.current?.focus();
          }}
        >
          <X size={14} aria-hidden />
        </button>
      )}
      <ChevronDown className="select-base-arrow" size={15} aria-hidden />
      {menu.isOpen && (
        <SelectMenu
          menu={menu}
          field={field}
          isSelected={isSelected}
          drawOption={drawOption}
          emptyText={emptyText}
        />
      )}
    </div>
  );
}
