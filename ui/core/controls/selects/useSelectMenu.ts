import {
  useCallback,
  useEffect,
  useEffectEvent,
  useId,
  useMemo,
  useRef,
  useState,
  type KeyboardEvent,
} from 'react';
import { readListsAnew } from '@/core/lookups/useLookup';
import { matchingOptions } from '@/core/text/matchesText';
import { holdForChoice } from './earlyChoices';

export interface Listed {
  value?: string | number | null;
  label: string;
  /** Done in place of a choice, by an entry that only offers something. */
  run?: () => void;
}

interface Settings<O> {
  options: readonly O[];
  onChoose: (option: O) => void;
  /** Place at which the list opens. */
  selectedPlace?: () => number;
  /** The list stays open after a choice. */
  staysOpen?: boolean;
  /** What was typed outlives the closing of the list. */
  keepsSearch?: boolean;
  /** Typing narrows the list; otherwise it leads to the option. */
  searches?: boolean;
}

/** The options whose label holds the text. */
export const searchOptions = <O extends Listed>(options: readonly O[], search: string): readonly O[] =>
  matchingOptions(options, search.trim());

const PAGE = 8;
const atStart = () => 0;

/** The list of a searchable select: whether it is open, what it holds and the keys that move in it. */
export function useSelectMenu<O extends Listed>({
  options,
  onChoose,
  selectedPlace = atStart,
  staysOpen = false,
  keepsSearch = false,
  searches = true,
}: Settings<O>) {
  const id = useId();
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  /** Place of the highlighted option, the one that Enter takes. */
  const [active, setActive] = useState(0);
  const listed = useMemo(
    () => (isOpen ? searchOptions(options, searches ? search : '') : []),
    [isOpen, options, search, searches],
  );

  const findsNothing = isOpen && search.trim() !== '' && listed.length === 0;
  useEffect(() => {
    if (findsNothing) void readListsAnew();
  }, [findsNothing, search]);

  const isListRead = useRef(false);
  /** Typed and left while the list was still read. */
  const early = useRef('');
  const release = useRef<() => void>(undefined);
  const keepEarly = () => {
    early.current = search.trim();
    if (early.current) release.current ??= holdForChoice();
  };
  const settle = useCallback(() => {
    early.current = '';
    release.current?.();
    release.current = undefined;
  }, []);
  useEffect(() => settle, [settle]);
  const takeEarly = useEffectEvent(() => {
    if (!early.current) return;
    const found = searchOptions(options, early.current)[0];
    setSearch('');
    if (found && !found.run) onChoose(found);
    settle();
  });
  // The entry for "none" is there before the others.
  const hasOptions = options.length > 1 || Boolean(options[0]?.value);
  useEffect(() => {
    if (!hasOptions) return;
    isListRead.current = true;
    takeEarly();
  }, [hasOptions]);

  const open = useCallback(() => {
    setOpen(true);
    setActive(Math.max(selectedPlace(), 0));
  }, [selectedPlace]);

  const close = useCallback(() => {
    setOpen(false);
    if (early.current) return;
    if (!keepsSearch) setSearch('');
    settle();
  }, [keepsSearch, settle]);

  const type = useCallback(
    (text: string) => {
      early.current = '';
      setSearch(text);
      setOpen(true);
      setActive(searches ? 0 : options.indexOf(searchOptions(options, text)[0]!));
    },
    [options, searches],
  );

  const choose = useCallback(
    (option: O) => {
      setSearch('');
      setOpen(staysOpen && !option.run);
      if (option.run) option.run();
      else onChoose(option);
      settle();
    },
    [onChoose, settle, staysOpen],
  );

  const moveTo = (key: string): number | undefined => {
    const last = listed.length - 1;
    if (key === 'ArrowDown') return active >= last ? 0 : active + 1;
    if (key === 'ArrowUp') return active <= 0 ? last : active - 1;
    if (key === 'PageDown') return Math.min(active + PAGE, last);
    if (key === 'PageUp') return Math.max(active - PAGE, 0);
    if (key === 'Home' && !search) return 0;
    if (key === 'End' && !search) return last;
    return undefined;
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const { key } = event;
    if (event.defaultPrevented || event.nativeEvent.isComposing) return;
    if (!isOpen) {
      if (key !== 'ArrowDown' && key !== 'ArrowUp' && (key !== ' ' || search)) return;
      open();
    } else if (key === 'Tab') {
      // Leaving takes what was searched for, never what merely lay under the highlight.
      const found = search.trim() ? listed[active] : undefined;
      if (found) choose(found);
      else if (!isListRead.current) keepEarly();
      return;
    } else if (key === 'Escape') {
      early.current = '';
      close();
    } else if (key === 'Enter') {
      const option = listed[active];
      if (option) choose(option);
      else if (!isListRead.current && search.trim()) {
        keepEarly();
        close();
      }
    } else {
      const place = moveTo(key);
      if (place === undefined) return;
      setActive(Math.max(place, 0));
    }
    // The key is used up: neither a form nor the row or dialog around the select may act on it.
    event.preventDefault();
    event.stopPropagation();
  };

  return { id, isOpen, search, active, listed, open, close, type, choose, onKeyDown };
}

export type SelectMenuState<O extends Listed> = ReturnType<typeof useSelectMenu<O>>;
