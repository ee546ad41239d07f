/*
 * Draws a combobox whose open state, search text and highlight live in useChoiceList. The
 * component looks up the chosen option by value, hands its place to the hook, and shows what the
 * hook lists in ChoiceMenu. One input serves both as display and as search box: it holds the typed
 * text while there is a search and the chosen label otherwise. The choice is not stored here; it
 * goes out through onChange and comes back as value.
 */
import { useCallback, useRef, type FocusEvent, type KeyboardEvent, type Ref } from 'react';
import { ChoiceMenu } from './ChoiceMenu';
import { findChoice, type Choice } from './choices';
import { CrossIcon } from './CrossIcon';
import { useChoiceList } from './useChoiceList';
import './SearchSelect.css';

interface Props<V> {
  options: readonly Choice<V>[];
  value: unknown;
  /** The chosen option, or nothing when the choice was cleared. */
  onChange: (option: Choice<V> | undefined) => void;
  inputId?: string;
  name?: string;
  placeholder?: string;
  disabled?: boolean;
  clearable?: boolean;
  className?: string;
  /** Class of the list in its layer above the page. */
  menuClassName?: string;
  onBlur?: (event: FocusEvent<HTMLInputElement>) => void;
  ariaLabel?: string;
  ref?: Ref<HTMLInputElement>;
}

/** A single select that is searched by typing and stays quick with thousands of options. */
export function SearchSelect<V>({
  options,
  value,
  onChange,
  inputId,
  name,
  placeholder = 'Select One',
  disabled = false,
  clearable = false,
  className = '',
  menuClassName,
  onBlur,
  ariaLabel,
  ref,
}: Props<V>) {
  const field = useRef<HTMLDivElement>(null);
  // The place is -1 when no option has the value; options[-1] is undefined, so nothing counts as
  // chosen and the placeholder shows. A null or undefined value finds the first option that
  // carries no value, if there is one.
  const selected = findChoice(options, value);
  const chosen = options[selected];
  const list = useChoiceList({ options, selected, onChoose: onChange });
  const { isOpen, search, open, close } = list;
  const canClear = clearable && !disabled && chosen !== undefined;

  // Compares the objects themselves, which works because searching filters the same objects. Of
  // two options with equal values only the first is marked, as that is the one findChoice returns.
  const isSelected = useCallback((option: Choice<V>) => option === chosen, [chosen]);

  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    // With the list closed these keys clear the whole choice; with it open they edit the search
    // text. Without preventDefault the input would change as well, and list.type would open the
    // list.
    if (canClear && !isOpen && (event.key === 'Backspace' || event.key === 'Delete')) {
      event.preventDefault();
      onChange(undefined);
    } else list.onKeyDown(event);
  };

  return (
    <div
      ref={field}
      className={`search-select ${className} ${isOpen ? 'is-open' : ''} ${disabled ? 'is-disabled' : ''}`}
    >
      <input
        ref={ref}
        id={inputId}
        name={name}
        className="search-select-input"
        role="combobox"
        aria-label={ariaLabel}
        aria-expanded={isOpen}
        aria-controls={isOpen ? list.listId : undefined}
        aria-autocomplete="list"
        aria-activedescendant={
          isOpen && list.listed[list.active] ? `${list.listId}-${list.active}` : undefined
        }
        autoComplete="off"
        spellCheck={false}
        disabled={disabled}
        placeholder={chosen?.label || placeholder}
        title={isOpen ? undefined : chosen?.label}
        value={search ?? chosen?.label ?? ''}
        onChange={(event) => list.type(event.target.value)}
        onFocus={(event) => event.target.select()}
        onClick={(event) => {
          // A click closes the open list only while nothing was typed. Once there is a search,
          // even one emptied again, the click merely places the caret.
          if (isOpen && search === undefined) close();
          else if (!isOpen) {
            // The field may already have the focus, for instance after Escape closed the list, and
            // then onFocus does not run. Selecting here lets typing replace the label in that case
            // too.
            event.currentTarget.select();
            open();
          }
        }}
        onKeyDown={onKeyDown}
        onBlur={(event) => {
          // Closing also drops the search text, so the field falls back to the label of the
          // current choice.
          close();
          onBlur?.(event);
        }}
      />
      {canClear && (
        <button
          type="button"
          className="search-select-clear"
          tabIndex={-1}
          aria-label="Clear"
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => onChange(undefined)}
        >
          <CrossIcon size={14} />
        </button>
      )}
      <svg className="search-select-arrow" width="14" height="14" viewBox="0 0 24 24" aria-hidden>
        <path d="m6 9 6 6 6-6" fill="none" stroke="currentColor" strokeWidth="2" strokeLinecap="round" />
      </svg>
      {isOpen && (
        <ChoiceMenu
          id={list.listId}
          anchor={field}
          options={list.listed}
          active={list.active}
          isSelected={isSelected}
          onActiveChange={list.setActive}
          onChoose={list.choose}
          className={menuClassName}
        />
      )}
    </div>
  );
}
