import { useId, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from './goToWrongDay';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { useWhenChosen } from '@/core/controls/selects/earlyChoices';
import { DialogLayer } from './DialogLayer';
import { useFocusAfterSaving } from './useFocusAfterSaving';
import './SideModal.css';

/** Widths of the side dialog. */
export const DialogTypes = { L: 'dialog-lg', XL: 'dialog-xl', XXL: 'dialog-xxl' } as const;
export type DialogType = (typeof DialogTypes)[keyof typeof DialogTypes];

interface Props {
  title?: ReactNode;
  children?: ReactNode;
  onClose: () => void;
  onOkClick?: () => void;
  okLabel?: string;
  dialogType?: DialogType;
  /** A save runs: what is typed meanwhile would be dropped when its answer closes the dialog. */
  isLoading?: boolean;
  /** For a body that keeps what is typed meanwhile, or leads to the field at fault before the save ends. */
  staysOpen?: boolean;
  headerActions?: ReactNode;
}

/** A full-height dialog at the right edge; open exactly while its caller draws it. */
export function SideModal({
  title,
  children,
  onClose,
  onOkClick,
  okLabel,
  dialogType = DialogTypes.L,
  isLoading = false,
  staysOpen = false,
  headerActions,
}: Props) {
  const { t } = useTranslation();
  const titleId = useId();

  useFocusAfterSaving(isLoading);
  const save = useWhenChosen(() => goToWrongDay() || onOkClick?.());

  return (
    <DialogLayer className="side-modal" boxClassName={`side-modal-box ${dialogType}`} labelledBy={titleId}>
      <header className="dialog-header">
        <h2 id={titleId} className="dialog-title">
          {title}
        </h2>
        {headerActions}
        <button
          type="button"
          className="icon-button"
          aria-label={t('common.close')}
          disabled={isLoading}
          onClick={() => onClose()}
        >
          <CrossIcon />
        </button>
      </header>
      <div className="dialog-body" inert={isLoading && !staysOpen}>
        {children}
      </div>
      <footer className="dialog-footer">
        {onOkClick && (
          <button
            type="button"
            className="button button-primary"
            disabled={isLoading}
            aria-busy={isLoading}
            onClick={save}
          >
            {isLoading ? t('common.saving') : okLabel || t('common.saveAndClose')}
          </button>
        )}
        <button
          type="button"
          className="button button-outline-primary"
          disabled={isLoading}
          onClick={() => onClose()}
        >
          {t('common.close')}
        </button>
      </footer>
    </DialogLayer>
  );
}
