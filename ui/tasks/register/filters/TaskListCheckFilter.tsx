/*
 * A text box that opens a panel of check boxes and searches them. The chosen ids belong to the
 * caller; the search text does too when the caller passes both `search` and `onSearchChange`, and
 * is otherwise kept here until the list closes. Focus decides much of the flow: entering the box
 * opens the list, so whatever closes it by keyboard has to put the focus somewhere else.
 */
import { ChevronDown } from 'lucide-react';
import { useMemo, useRef, useState, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { FilterBox } from '@/core/sheet/filters/FilterBox';
import { DEFAULT_DOT, FilterCheckList, type CheckListOption } from '@/core/sheet/filters/FilterCheckList';
import './TaskListCheckFilter.css';

interface TaskListCheckFilterProps {
  /** Also the start of the ids in the list. */
  inputId: string;
  label: string;
  /** Shown while nothing is chosen. */
  placeholder: string;
  options: readonly CheckListOption<number>[];
  values: readonly number[];
  onChange: (values: number[]) => void;
  /** A search text that the caller keeps; without it the text goes when the list closes. */
  search?: string;
  onSearchChange?: (search: string) => void;
  /** In place of clearing the choice and the text. */
  onClear?: () => void;
}

/** A filter that takes several values; its text box searches them. */
export function TaskListCheckFilter(props: TaskListCheckFilterProps) {
  const { inputId, label, placeholder, options, values, onChange, onClear } = props;
  const { t } = useTranslation();
  const [ownSearch, setOwnSearch] = useState('');
  const [isOpen, setOpen] = useState(false);
  const trigger = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const caret = useRef<HTMLButtonElement>(null);
  const panel = useRef<HTMLDivElement>(null);

  // Both are needed. A text without a setter could not be typed into, so the control then keeps
  // its own.
  const isCallers = props.search !== undefined && props.onSearchChange !== undefined;
  const search = (isCallers ? props.search : ownSearch) ?? '';
  const setSearch = (isCallers && props.onSearchChange) || setOwnSearch;

  // Only ids found among the options count, in the options' order. With values 4 and 9 and no
  // option 9, the box shows the label of 4 and not a count of two.
  const chosen = useMemo(() => {
    const ids = new Set(values);
    return ids.size > 0 ? options.filter(({ value }) => ids.has(value)) : [];
  }, [options, values]);
  const [first] = chosen;
  // Goes into the box as its placeholder, so it shows only while no search text stands there.
  const summary =
    chosen.length > 1
      ? t('taskList.filterSelectedCount', { count: chosen.length })
      : (first?.label ?? placeholder);

  const open = () => setOpen(true);
  // Empties only the control's own text; one that the caller keeps outlives the closing.
  const close = () => {
    setOpen(false);
    setOwnSearch('');
  };
  /** Leaves the text box, which would open the list again, but not the filter's place in the Tab order. */
  const leave = () => {
    close();
    caret.current?.focus({ preventScroll: true });
  };
  const toggle = () => {
    if (isOpen) return close();
    // Focusing the box opens the list by itself, but no focus event comes if the box already has
    // the focus, hence the call after it.
    input.current?.focus();
    open();
  };
  const clear = () => {
    // The caller's version replaces both steps below, which would otherwise reach a caller that
    // keeps the text as two separate changes.
    if (onClear) return onClear();
    onChange([]);
    setSearch('');
  };
  const onKeyDown = (event: KeyboardEvent) => {
    // The default is left alone, so the browser still moves the focus to the next stop.
    if (event.key === 'Tab') close();
    else if (event.key === 'Escape' && isOpen) leave();
    else if (event.key === 'ArrowDown') {
      event.preventDefault();
      open();
      // While the list is closed there is no panel yet, so the first press only opens it and the
      // next one goes to its first check box.
      panel.current?.querySelector('input')?.focus();
    }
  };

  const backToSearch = ({ key, target }: KeyboardEvent) => {
    // Only from the first box in the panel; from a lower one the key doesn't lead out.
    if (key === 'ArrowUp' && target === panel.current?.querySelector('input')) input.current?.focus();
  };

  const marks = `${chosen.length > 0 || search.trim() ? 'is-active' : ''} ${isOpen ? 'is-open' : ''}`;
  return (
    <div
      ref={trigger}
      className={`check-filter ${marks}`}
      title={chosen.length > 0 ? chosen.map((option) => option.label).join(', ') : placeholder}
    >
      {first && chosen.length === 1 && (
        <span className="check-filter-dot" style={{ background: first.color || DEFAULT_DOT }} />
      )}
      <input
        ref={input}
        id={inputId}
        role="combobox"
        aria-label={label}
        aria-expanded={isOpen}
        aria-controls={isOpen ? `${inputId}-panel` : undefined}
        aria-haspopup="dialog"
        autoComplete="off"
        spellCheck={false}
        placeholder={summary}
        value={search}
        onFocus={open}
        onClick={open}
        onKeyDown={onKeyDown}
        onChange={(event) => {
          setSearch(event.target.value);
          open();
        }}
      />
      <button ref={caret} type="button" tabIndex={-1} aria-label={label} onClick={toggle}>
        <ChevronDown size={14} aria-hidden />
      </button>
      {isOpen && (
        <FilterBox
          id={`${inputId}-panel`}
          ref={panel}
          trigger={trigger}
          label={label}
          onClose={close}
          onLeave={leave}
          onClear={clear}
          onKeyDown={backToSearch}
        >
          <FilterCheckList
            idPrefix={inputId}
            options={options}
            values={values}
            onChange={onChange}
            query={search}
          />
        </FilterBox>
      )}
    </div>
  );
}
