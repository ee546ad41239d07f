import { useId, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from './goToWrongDay';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { useWhenChosen } from '@/core/controls/selects/earlyChoices';
import { DialogLayer } from './DialogLayer';
import { useFocusAfterSaving } from './useFocusAfterSaving';
import './centredDialog.css';

interface Props {
  title?: ReactNode;
  children?: ReactNode;
  onOkClick?: () => void;
  onCancelClick: () => void;
  okLabel?: string;
  closeLabel?: string;
  hideOk?: boolean;
  /**
   * A save runs: the dialog can neither save again nor close, or the late answer would close the next one.
   * Nor can it be typed in: that would be dropped with it.
   */
  isLoading?: boolean;
  /** After a save, for the next record, which may be typed meanwhile. */
  staysOpen?: boolean;
  /** On the button during a save. */
  savingLabel?: string;
  isWide?: boolean;
  extraFooterContent?: ReactNode;
}

/** A centred dialog with Save and Close; open exactly while its caller draws it. */
export function ModalPopupV2({
  title,
  children,
  onOkClick,
  onCancelClick,
  okLabel,
  closeLabel,
  hideOk = false,
  isLoading = false,
  staysOpen = false,
  savingLabel,
  isWide = false,
  extraFooterContent,
}: Props) {
  const { t } = useTranslation();
  const titleId = useId();
  useFocusAfterSaving(isLoading);
  const save = useWhenChosen(() => goToWrongDay() || onOkClick?.());
  return (
    <DialogLayer
      className="modal-popup"
      boxClassName={`modal-popup-box ${isWide ? 'is-wide' : ''}`}
      labelledBy={titleId}
    >
      <header className="dialog-header">
        <h2 id={titleId} className="dialog-title">
          {title}
        </h2>
        <button
          type="button"
          className="icon-button"
          aria-label="Close"
          disabled={isLoading}
          onClick={() => onCancelClick()}
        >
          <CrossIcon />
        </button>
      </header>
      <div className="dialog-body modal-popup-body" inert={isLoading && !staysOpen}>
        {children}
      </div>
      <footer className="dialog-footer">
        {!hideOk && (
          <button
            type="button"
            className="button button-primary"
            disabled={isLoading}
            aria-busy={isLoading}
            onClick={save}
          >
            {isLoading ? savingLabel || t('common.saving') : okLabel || t('common.save')}
          </button>
        )}
        <button
          type="button"
          className="button button-outline-primary"
          disabled={isLoading}
          onClick={() => onCancelClick()}
        >
          {closeLabel || t('common.close')}
        </button>
        {extraFooterContent}
      </footer>
    </DialogLayer>
  );
}
