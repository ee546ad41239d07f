import { useCallback, useId, useMemo, useState, type KeyboardEvent } from 'react';
import { searchChoices, type Choice } from './choices';

const PAGE = 8;

interface Settings<C> {
  options: readonly C[];
  /** Place of the chosen option, where the list opens. */
  selected?: number;
  onChoose: (option: C) => void;
  /** The list stays open after a choice, for fields that take several. */
  staysOpen?: boolean;
}

/** The open list of a searchable select: what is typed, what is listed and the keys that move in it. */
export function useChoiceList<C extends Choice<unknown>>({
  options,
  selected = -1,
  onChoose,
  staysOpen,
}: Settings<C>) {
  const listId = useId();
  const [isOpen, setOpen] = useState(false);
  /** What was typed; undefined while the field shows its value. */
  const [search, setSearch] = useState<string>();
  const [active, setActive] = useState(-1);
  const listed = useMemo(
    () => (isOpen ? searchChoices(options, search ?? '') : []),
    [isOpen, options, search],
  );

  const open = useCallback(() => {
    setOpen(true);
    setActive(Math.max(selected, 0));
  }, [selected]);
  const close = useCallback(() => {
    setOpen(false);
    setSearch(undefined);
  }, []);
  const type = useCallback((text: string) => {
    setSearch(text);
    setOpen(true);
    setActive(0);
  }, []);
  const choose = useCallback(
    (option: C) => {
      if (staysOpen) setSearch(undefined);
      else close();
      onChoose(option);
    },
    [close, onChoose, staysOpen],
  );

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.nativeEvent.isComposing) return;
    const last = listed.length - 1;
    const steps: Record<string, number> = {
      ArrowDown: active >= last ? 0 : active + 1,
      ArrowUp: active <= 0 ? last : active - 1,
      PageDown: Math.min(active + PAGE, last),
      PageUp: Math.max(active - PAGE, 0),
    };
    const next = steps[event.key];
    if (!isOpen) {
      if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return;
      open();
    } else if (next !== undefined) setActive(next);
    else if (event.key === 'Escape') close();
    else if (event.key === 'Enter') {
      const option = listed[active];
      if (option) choose(option);
    } else {
      // Leaving the field takes what was searched for, never what merely lay under the highlight.
      const found = event.key === 'Tab' && search?.trim() ? listed[active] : undefined;
      if (found) choose(found);
      return;
    }
    // The key is used up: no form is submitted and no surrounding row is left by it.
    event.preventDefault();
    event.stopPropagation();
  };

  return { listId, isOpen, search, active, setActive, listed, open, close, type, choose, onKeyDown };
}
