import ChevronDown from 'lucide-react/icons/chevron-down';
import { useRef, type KeyboardEvent, type ReactNode, type RefObject } from 'react';
import { standBeside } from '@/core/controls/standBeside';
import { useAnchored } from '@/core/hooks/useAnchored';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import './FilterPill.css';

interface Props {
  label: string;
  /** The current choice in words. */
  value: string;
  /** Another choice than the default is in force. */
  isActive: boolean;
  isOpen: boolean;
  /** Asks the owner to open or close the list. */
  onToggle: () => void;
  listClass?: string;
  /** The list that it opens. */
  children: ReactNode;
}

interface ListProps extends Pick<Props, 'label' | 'listClass' | 'children'> {
  pill: RefObject<HTMLElement | null>;
}

function PillList({ pill, label, listClass = '', children }: ListProps) {
  const list = useRef<HTMLDivElement>(null);
  useAnchored(() => standBeside(list.current, pill.current, { gap: 6 }));
  return (
    <div ref={list} className={`filter-pill-list ${listClass}`} role="dialog" aria-label={label}>
      {children}
    </div>
  );
}

/** The button of a filter with its list below; the owner keeps the choice and which pill is open. */
export function PillFrame({ label, value, isActive, isOpen, onToggle, listClass, children }: Props) {
  const pill = useRef<HTMLDivElement>(null);
  useOnClickOutside(pill, onToggle, isOpen);
  const closeOnEscape = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Escape' || !isOpen) return;
    event.stopPropagation();
    onToggle();
    event.currentTarget.querySelector('button')?.focus();
  };
  return (
    <div ref={pill} className="filter-pill" onKeyDown={closeOnEscape}>
      <button
        type="button"
        className={isActive ? 'filter-pill-button is-active' : 'filter-pill-button'}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => onToggle()}
      >
        {isActive && <span className="filter-pill-dot" />}
        <span className="filter-pill-text">
          <span className="filter-pill-label">{label}</span>
          <span className="filter-pill-value">{value}</span>
        </span>
        <ChevronDown size={14} className="filter-pill-arrow" aria-hidden />
      </button>
      {isOpen && (
        <PillList pill={pill} label={label} listClass={listClass}>
          {children}
        </PillList>
      )}
    </div>
  );
}
