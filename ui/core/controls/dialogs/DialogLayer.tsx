import { useEffect, useRef, useState, type ReactNode, type SyntheticEvent } from 'react';
import { createPortal } from 'react-dom';
import { ReadOnlyContext } from '../fields/useIsReadOnly';
import { nextDialogLevel, registerDialog } from './openDialogs';
import './DialogLayer.css';

interface Props {
  /** Look of the layer that covers the window. */
  className: string;
  boxClassName: string;
  labelledBy?: string;
  /** Drawn where its caller stands instead of at the end of the document. */
  inPlace?: boolean;
  children: ReactNode;
}

// A dialog opened from a table row or a card is no part of that row's clicks, keys and drags.
const keepInside = (event: SyntheticEvent) => event.stopPropagation();

/** What all dialogs share: the covering layer, the order among them, and the keyboard kept inside. */
export function DialogLayer({ className, boxClassName, labelledBy, inPlace = false, children }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const [level] = useState(nextDialogLevel);
  const [cameFrom] = useState(() => document.activeElement);

  useEffect(
    () => (box.current ? registerDialog(box.current, level, cameFrom) : undefined),
    [level, cameFrom],
  );

  const layer = (
    <div
      className={`dialog-layer ${className}`}
      style={{ zIndex: `calc(var(--layer-side-dialog) + ${level})` }}
      // A press beside the dialog, as by the second half of a double click, does nothing, to its focus neither.
      onMouseDown={(event) => event.target === event.currentTarget && event.preventDefault()}
      onClick={keepInside}
      onDoubleClick={keepInside}
      onKeyDown={keepInside}
      onPointerDown={keepInside}
      onSubmit={keepInside}
    >
      <div
        ref={box}
        className={`dialog-box ${boxClassName}`}
        role="dialog"
        aria-modal="true"
        aria-labelledby={labelledBy}
        tabIndex={-1}
      >
        {/* What a dialog lets one change is its own matter, whatever opened it. */}
        <ReadOnlyContext value={false}>{children}</ReadOnlyContext>
      </div>
    </div>
  );
  return inPlace ? layer : createPortal(layer, document.body);
}
