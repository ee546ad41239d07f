import { useEffect, useLayoutEffect, useRef, type KeyboardEvent, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { getClientCredentials } from '../api/clientCredentialService';
import { desktop } from '../desktop/desktopBridge';
import { showErrorToast, showWaiting } from '../feedback/toasts';
import { useCloseWhenMoved } from '../hooks/useCloseWhenMoved';
import { useLatestRead } from '../hooks/useLatestRead';
import { useOnClickOutside } from '../hooks/useOnClickOutside';
import { logFailure } from '../log/logFailure';
import type { ClientCredential } from '../types/client';
import { moveFocus } from '@/core/controls/dialogs/moveFocus';
import { standBeside } from '@/core/controls/standBeside';
import { isFilledByHost, portalName, portalRequest, type PortalTask } from './portalRequest';

interface Props extends PortalTask {
  /** The control below which the list stands. */
  anchor: RefObject<HTMLElement | null>;
  onClose: () => void;
}

/** The client's saved log-ins. They are read for each opening and forgotten with it, as they hold passwords. */
export function PortalPicker({ anchor, onClose, ...task }: Props) {
  const { t } = useTranslation();
  const panel = useRef<HTMLDivElement>(null);
  const bridge = desktop();
  const { data, loading, failed } = useLatestRead(
    bridge && task.clientId ? task.clientId : null,
    async () => (await getClientCredentials(task.clientId))?.data,
  );
  useOnClickOutside([panel, anchor], onClose);
  useCloseWhenMoved(anchor, onClose);

  useLayoutEffect(() => standBeside(panel.current, anchor.current, { tallest: 320 }));
  useEffect(() => {
    (panel.current?.querySelector<HTMLElement>('button:not(:disabled)') ?? panel.current)?.focus();
  }, [data]);

  const launch = async (credential: ClientCredential) => {
    onClose();
    // The first one of a computer takes some seconds.
    const endWaiting = showWaiting(t('gstPortal.opening'));
    try {
      const reply = await bridge?.portal.open(portalRequest(task, credential));
      if (reply?.ok) return;
    } catch (error) {
      logFailure('Portal failed to open:', error);
    } finally {
      endWaiting();
    }
    showErrorToast(t('gstPortal.openFailed'));
  };

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape' || event.key === 'Tab') {
      onClose();
      anchor.current?.focus();
    } else if (!moveFocus(event.currentTarget, 'button:not(:disabled)', event.key, event.target)) return;
    event.preventDefault();
    event.stopPropagation();
  };

  const note = !bridge
    ? t('gstPortal.desktopOnly')
    : loading
      ? t('gstPortal.loading')
      : failed
        ? t('gstPortal.openFailed')
        : !data?.length && t('gstPortal.noCredential');

  return createPortal(
    <div
      ref={panel}
      className="portal-picker"
      role="dialog"
      aria-label={t('gstPortal.pickTitle')}
      tabIndex={-1}
      onKeyDown={onKeyDown}
    >
      <p className="portal-picker-title">{t('gstPortal.pickTitle')}</p>
      {note ? (
        <p className="portal-picker-note">{note}</p>
      ) : (
        data?.map((credential) => (
          <button
            key={credential.id}
            type="button"
            className="portal-picker-item"
            disabled={!credential.portalUrl?.trim()}
            // A client may have two log-ins of one name, and a long name is cut.
            title={[portalName(credential), credential.userName, credential.portalUrl]
              .filter(Boolean)
              .join('\n')}
            onClick={() => void launch(credential)}
          >
            <span>{portalName(credential)}</span>{' '}
            {isFilledByHost(credential) && <small>{t('gstPortal.autoLoginTag')}</small>}
          </button>
        ))
      )}
    </div>,
    document.body,
  );
}
