import clsx from 'clsx';
import { useCallback, useLayoutEffect, useMemo, useRef, useState, type KeyboardEvent, type Ref } from 'react';
import Select, {
  type GroupBase,
  type InputActionMeta,
  type OptionProps,
  type Props,
  type SelectInstance,
} from 'react-select';
import type { OptionItem } from '../types/optionItem';
import { WindowedMenuList } from './WindowedMenuList';
import './SelectBase.css';

type Choice = Omit<OptionItem, 'value'> & { value?: string | number | null };

export interface SelectBaseProps<O extends Choice, M extends boolean> extends Props<O, M> {
  /** "field" in forms and toolbars, "sheet" in the cells of a table. */
  look?: 'field' | 'sheet';
  selectRef?: Ref<SelectInstance<O, M>>;
}

/**
 * The searchable select under all others: quick with thousands of choices, and with its menu in a layer
 * above the page, so that neither scrolling areas nor dialogs cut it off.
 */
export function SelectBase<O extends Choice, M extends boolean = false>({
  look = 'field',
  selectRef,
  className,
  onKeyDown,
  onInputChange,
  components,
  ...props
}: SelectBaseProps<O, M>) {
  const select = useRef<SelectInstance<O, M> | null>(null);
  const [search, setSearch] = useState('');

  const allParts = useMemo(() => ({ ...parts, ...components }) as object, [components]);

  const handleInputChange = useCallback(
    (text: string, action: InputActionMeta) => {
      setSearch(text);
      onInputChange?.(text, action);
    },
    [onInputChange],
  );

  // Enter takes the best match of what was typed, not a choice that was highlighted before.
  useLayoutEffect(() => {
    if (search) select.current?.focusOption('first');
  }, [search]);

  const handleKeyDown = useCallback(
    (event: KeyboardEvent<HTMLDivElement>) => {
      onKeyDown?.(event);
      // Enter on a search without a match must not save the row or form around the select.
      const { current } = select;
      if (event.key === 'Enter' && current?.props.menuIsOpen && !current.state.focusedOption)
        event.preventDefault();
    },
    [onKeyDown],
  );

  return (
    <Select<O, M>
      ref={(instance) => {
        select.current = instance;
        if (typeof selectRef === 'function') selectRef(instance);
        else if (selectRef) selectRef.current = instance;
      }}
      unstyled
      classNamePrefix="select-base"
      className={clsx('select-base', `select-base--${look}`, className)}
      classNames={menuLayer}
      components={allParts}
      filterOption={matches}
      getOptionValue={valueText}
      menuPortalTarget={document.body}
      menuPosition="fixed"
      menuPlacement="auto"
      minMenuHeight={180}
      maxMenuHeight={320}
      // Leaving by Tab takes a choice only when the user has searched for it.
      tabSelectsValue={search !== ''}
      noOptionsMessage={noMatch}
      onInputChange={handleInputChange}
      onKeyDown={handleKeyDown}
      {...props}
    />
  );
}

/** Pop-overs of the sheets stay open on a press inside an element of this class. */
const menuLayer = { menuPortal: () => 'tsheet-select__menu-portal' };

const noMatch = () => 'No matching items found';
const valueText = (option: Choice) => String(option.value);
const matches = ({ label }: { label: string }, search: string) =>
  String(label ?? '')
    .toLowerCase()
    .includes(search.trim().toLowerCase());

/** The highlight moves by keyboard only; the pointer has its own look, so that it can't change what Enter takes. */
function SelectOption<O, M extends boolean, G extends GroupBase<O>>({
  innerRef,
  innerProps,
  isFocused,
  isSelected,
  isDisabled,
  label,
  children,
}: OptionProps<O, M, G>) {
  return (
    <div
      ref={innerRef}
      {...innerProps}
      onMouseMove={undefined}
      onMouseOver={undefined}
      title={label}
      className={clsx(
        'select-base__option',
        isFocused && 'select-base__option--is-focused',
        isSelected && 'select-base__option--is-selected',
        isDisabled && 'select-base__option--is-disabled',
      )}
    >
      {children}
    </div>
  );
}

const parts = { MenuList: WindowedMenuList, Option: SelectOption };
