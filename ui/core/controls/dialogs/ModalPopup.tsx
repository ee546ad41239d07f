import type { ReactNode } from 'react';
import { DialogLayer } from './DialogLayer';
import './ModalPopup.css';

interface Props {
  children?: ReactNode;
  onClose: () => void;
}

/** A centred box over a darkened window, for content that brings its own heading. */
export function ModalPopup({ children, onClose }: Props) {
  return (
    <DialogLayer className="modal-popup" boxClassName="modal-popup-box" inPlace>
      <button type="button" className="icon-button modal-popup-close" title="Close" onClick={() => onClose()}>
        X
      </button>
      <div className="modal-popup-content dialog-body">{children}</div>
    </DialogLayer>
  );
}
