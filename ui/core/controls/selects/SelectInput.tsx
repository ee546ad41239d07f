/*
 * Draws the combobox text box of a select from the state that useSelectMenu returns. Typing goes
 * to menu.type and keys to menu.onKeyDown, while the id of the highlighted option is announced
 * without focus leaving the box.
 */
import type { InputHTMLAttributes, Ref } from 'react';
import type { Listed, SelectMenuState } from './useSelectMenu';

interface Props<O extends Listed> extends InputHTMLAttributes<HTMLInputElement> {
  menu: SelectMenuState<O>;
  ref?: Ref<HTMLInputElement>;
}

/** The text box in which every select is searched and moved by keyboard. */
export function SelectInput<O extends Listed>({ menu, className = '', ...input }: Props<O>) {
  const { id, isOpen, listed, active } = menu;
  // Caller's props come after the menu's own, so an onKeyDown given here, as by TagField, replaces
  // menu.onKeyDown and must call it itself.
  return (
    <input
      type="text"
      role="combobox"
      aria-autocomplete="list"
      aria-expanded={isOpen}
      aria-controls={isOpen ? id : undefined}
      aria-activedescendant={isOpen && listed[active] ? `${id}-${active}` : undefined}
      autoComplete="off"
      spellCheck={false}
      value={menu.search}
      onChange={(event) => menu.type(event.target.value)}
      onKeyDown={menu.onKeyDown}
      {...input}
      className={`select-input ${className}`}
    />
  );
}
