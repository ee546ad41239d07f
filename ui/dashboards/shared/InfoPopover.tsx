/*
 * Shows an icon button that opens a bubble of explanatory text. The bubble is rendered into the
 * body, outside its parent's layout, so it has to be placed by script: useAnchored runs the
 * placing, with both refs as its input. A second click, a click outside both elements or Escape on
 * the button closes it.
 */
import { useTranslation } from 'react-i18next';
import { useCallback, useId, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { InfoIcon } from '@/core/controls/icons/InfoIcon';
import { standBeside } from '@/core/controls/standBeside';
import { useAnchored } from '@/core/hooks/useAnchored';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import './InfoPopover.css';

interface Props {
  text: string;
  width?: number;
  iconSize?: number;
}

/** An explanation on demand, in a bubble under its icon. */
export function InfoPopover({ text, width = 280, iconSize = 16 }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const icon = useRef<HTMLButtonElement>(null);
  const bubble = useRef<HTMLDivElement>(null);
  const id = useId();
  const close = useCallback(() => setOpen(false), []);
  // Both elements count as inside. If the icon were left out, a click on it could close the bubble
  // and its own handler open it again.
  useOnClickOutside([icon, bubble], close, isOpen);
  useAnchored(() => {
    // The bubble exists only while open, so its ref is empty the rest of the time.
    if (!icon.current || !bubble.current) return;
    standBeside(bubble.current, icon.current, { align: 'middle', gap: 8 });
    const { left, width: wide } = icon.current.getBoundingClientRect();
    // Read after standBeside, because offsetLeft must be that of the placed bubble.
    const { style, offsetLeft, classList } = bubble.current;
    // The pointer aims at the middle of the icon, measured from the bubble's left edge: an icon at
    // 300, 16 wide, over a bubble at 168 gives 140px.
    style.setProperty('--pointer', `${left + wide / 2 - offsetLeft}px`);
    classList.toggle('is-above', style.top === 'auto');
  });
  return (
    <>
      <button
        ref={icon}
        type="button"
        className="info-popover-icon"
        title={t('buttons.info')}
        aria-label={t('buttons.info')}
        aria-expanded={isOpen}
        aria-describedby={isOpen ? id : undefined}
        onClick={() => setOpen(!isOpen)}
        onKeyDown={(event) => event.key === 'Escape' && close()}
      >
        <span style={{ width: iconSize, height: iconSize }}>
          <InfoIcon />
        </span>
      </button>
      {isOpen &&
        createPortal(
          <div ref={bubble} id={id} role="tooltip" className="info-popover" style={{ width }}>
            {text}
          </div>,
          document.body,
        )}
    </>
  );
}
