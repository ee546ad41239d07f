import { Plus } from 'lucide-react';
import { useEffect, useId, useRef, useState, type MouseEvent } from 'react';
import { MoreMenuList } from '@/core/controls/menus/MoreMenuList';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';

interface Props {
  label?: string;
  /** The look of the button; in a row there is only room for its plus sign. */
  className?: string;
  isIcon?: boolean;
  /** The name by which a tour finds the button. */
  tour?: string;
  /** A press that takes its time gives a promise: the button shows that something is on its way. */
  items: readonly { label: string; onClick: () => unknown }[];
}

/** A button that offers several things to add. */
export function AddDropdownButton({
  label = 'Add',
  className = 'button button-primary',
  isIcon = false,
  tour,
  items,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const { busy, run } = useOneAtATime();
  const button = useRef<HTMLButtonElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const id = useId();
  const close = () => setOpen(false);
  useOnClickOutside([button, list], close, isOpen);
  useEffect(() => {
    if (!isOpen) return;
    const closeOnScroll = () => setOpen(false);
    window.addEventListener('scroll', closeOnScroll, true);
    return () => window.removeEventListener('scroll', closeOnScroll, true);
  }, [isOpen]);

  const press = (event: MouseEvent) => {
    if (event.button !== 0) return;
    // Else the button would take the focus from the menu.
    event.preventDefault();
    setOpen(!isOpen);
  };
  const entries = items.map(({ label: entry, onClick }) => ({
    label: entry,
    onClick: () => {
      close();
      void run(async () => onClick(), entry);
    },
  }));
  return (
    <>
      <button
        ref={button}
        id={id}
        type="button"
        className={className}
        data-tour={tour}
        title={isIcon ? label : undefined}
        aria-label={isIcon ? label : undefined}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-busy={busy}
        onMouseDown={press}
        // By keyboard there is a click without a press.
        onClick={({ detail }) => detail === 0 && setOpen(!isOpen)}
      >
        {isIcon ? (
          <span className={busy ? 'small-spinner' : 'sheet-plus'} aria-hidden />
        ) : (
          // With a text it shows by itself that it is busy.
          !busy && <Plus size={14} aria-hidden />
        )}
        {!isIcon && label}
      </button>
      {isOpen && <MoreMenuList ref={list} items={entries} anchor={button} labelledBy={id} onClose={close} />}
    </>
  );
}
