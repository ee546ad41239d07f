/*
 * Draws people as a row of discs up to a limit and counts the rest in a "+n" chip. Pointing at the
 * chip or focusing it opens a list of the hidden names, placed beside it. An empty list of names
 * gives a translated text instead.
 */
import { memo, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { initialsOf } from '@/core/format/avatars';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { standBeside } from '@/core/controls/standBeside';
import './SheetAvatars.css';

const DEFAULT_MAX_SHOWN = 3;

interface SheetAvatarsProps {
  names: readonly string[];
  /**
   * Has no effect together with showFirstName, which fixes the count at one.
   */
  maxVisible?: number;
  /** One disc with the first name beside it; all others are counted. */
  showFirstName?: boolean;
}

/**
 * The place is the key, as two people may bear the same name.
 */
const disc = (name: string, at: number) => (
  <UserHeadShot key={at} name={name} initialsOf={initialsOf} className="head-shot-22" />
);

/** People as discs in their colours. */
export const SheetAvatars = memo(function SheetAvatars({
  names,
  maxVisible = DEFAULT_MAX_SHOWN,
  showFirstName = false,
}: SheetAvatarsProps) {
  if (names.length === 0) return <Nobody />;
  // Five names give three discs and "+2" by default, or one disc, its name and "+4" with
  // showFirstName.
  const count = showFirstName ? 1 : maxVisible;
  const shown = names.slice(0, count);
  const hidden = names.slice(count);
  // The native title appears only when nobody is hidden; otherwise it would compete with the
  // chip's own list.
  return (
    <span className="sheet-avatars" title={hidden.length > 0 ? undefined : names.join(', ')}>
      <span
        className="sheet-avatars-discs"
        role="img"
        aria-label={shown.join(', ')}
        aria-hidden={showFirstName}
      >
        {shown.map(disc)}
      </span>
      {showFirstName && <span className="sheet-avatars-name">{names[0]}</span>}
      {hidden.length > 0 && <HiddenNames names={hidden} />}
    </span>
  );
});

function Nobody() {
  const { t } = useTranslation();
  return <span className="sheet-avatars-none">{t('taskSheet.unassigned')}</span>;
}

/** The number of the people left out; their names show while it is pointed at. */
function HiddenNames({ names }: { names: readonly string[] }) {
  const chip = useRef<HTMLSpanElement>(null);
  const [isOpen, setOpen] = useState(false);
  // Pointer and focus share one state, so moving the pointer away closes the list even while the
  // chip keeps the focus.
  const open = () => setOpen(true);
  const close = () => setOpen(false);
  return (
    <span
      ref={chip}
      className="sheet-avatars-more"
      tabIndex={0}
      aria-label={names.join(', ')}
      onMouseEnter={open}
      onMouseLeave={close}
      onFocus={open}
      onBlur={close}
    >
      +{names.length}
      {isOpen && <NameList names={names} chip={chip} />}
    </span>
  );
}

function NameList({ names, chip }: { names: readonly string[]; chip: RefObject<HTMLElement | null> }) {
  const list = useRef<HTMLSpanElement>(null);
  // Runs before the browser paints, so the list isn't seen unplaced.
  useLayoutEffect(() => standBeside(list.current, chip.current, { align: 'middle', gap: 6 }), [chip]);
  // Drawn into the body, where no ancestor of the chip can clip it.
  return createPortal(
    <span ref={list} className="sheet-avatars-list" role="tooltip">
      {names.map((name, at) => (
        <span key={at}>
          <span aria-hidden>{disc(name, at)}</span>
          {name}
        </span>
      ))}
    </span>,
    document.body,
  );
}
