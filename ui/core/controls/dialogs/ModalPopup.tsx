/*
 * Puts its children and a close button into a DialogLayer that is drawn where the caller stands,
 * not under the body. It passes no labelledBy, so registerDialog names the dialog, once on
 * opening, by the first heading it finds among the children.
 */
import { useTranslation } from 'react-i18next';
import type { ReactNode } from 'react';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { DialogLayer } from './DialogLayer';
import './centredDialog.css';

interface Props {
  children?: ReactNode;
  onClose: () => void;
}

/** A centred box over a darkened window, for content that brings its own heading. */
export function ModalPopup({ children, onClose }: Props) {
  const { t } = useTranslation();
  return (
    <DialogLayer className="modal-popup" boxClassName="modal-popup-box is-plain" inPlace>
      <button
        type="button"
        className="icon-button modal-popup-close"
        title={t('common.close')}
        onClick={() => onClose()}
      >
        <span className="visually-hidden">X</span>
        <CrossIcon />
      </button>
      <div className="modal-popup-content dialog-body">{children}</div>
    </DialogLayer>
  );
}
