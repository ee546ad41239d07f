/*
 * Draws options as radio inputs that are hidden from sight but still work by keyboard, each inside
 * its visible label. The owner holds the choice; a press only reports the item.
 */
import { useId } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import './RadioToggleWidget.css';

interface Props<O extends OptionItem> {
  items: readonly O[];
  onSelect?: (item: O) => void;
  /**
   * Compared strictly: the text "1" does not mark an item whose value is the number 1.
   */
  selectedValue?: string | number | null;
}

/** A row of equal segments, one of them marked. */
export function RadioToggleWidget<O extends OptionItem>({ items, onSelect, selectedValue }: Props<O>) {
  // Groups the radios of this row alone, so that two rows do not undo each other's choice.
  const name = useId();
  return (
    <div className="radio-toggle" role="radiogroup">
      {items.map((item) => {
        const id = `paymentSelectBy${item.value}`;
        return (
          <label key={item.value} className="radio-toggle-segment" htmlFor={id}>
            <input
              type="radio"
              id={id}
              name={name}
              className="visually-hidden"
              checked={item.value === selectedValue}
              onChange={() => onSelect?.(item)}
            />
            {item.label}
          </label>
        );
      })}
    </div>
  );
}
