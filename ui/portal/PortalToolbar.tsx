import { useTranslation } from 'react-i18next';
import type { PortalInfo } from '@/core/desktop/desktopBridge';
import { Button } from '@/core/controls/buttons/Button';
import type { PortalViewState } from './usePortalView';

interface Props {
  info: PortalInfo;
  view: PortalViewState;
  autoSubmit: boolean;
  onAutoSubmitChange: (on: boolean) => void;
  onFill: () => void;
}

export function PortalToolbar({ info, view, autoSubmit, onAutoSubmitChange, onFill }: Props) {
  const { t } = useTranslation();
  const { clientName, credentialName, canAutoLogin } = info;
  return (
    <div className="portal-toolbar" role="toolbar">
      <Button
        type="outline-primary"
        label={t('gstPortal.back')}
        disabled={!view.canGoBack}
        onClick={view.goBack}
      />
      <Button
        type="outline-primary"
        label={t('gstPortal.forward')}
        disabled={!view.canGoForward}
        onClick={view.goForward}
      />
      <Button type="outline-primary" label={t('gstPortal.reload')} onClick={view.reloadOrStop} />
      <span className="portal-toolbar-name" title={`${credentialName} - ${clientName}`}>
        {credentialName} <span className="portal-toolbar-client">· {clientName}</span>
      </span>
      <input
        className="portal-toolbar-address"
        aria-label="URL"
        readOnly
        value={view.address}
        title={view.address}
      />
      {canAutoLogin && (
        <span className="portal-toolbar-login">
          <label className="portal-toolbar-choice" title={t('gstPortal.autoLoginHint')}>
            <input
              type="checkbox"
              checked={autoSubmit}
              onChange={(event) => onAutoSubmitChange(event.target.checked)}
            />
            {t('gstPortal.autoLogin')}
          </label>
          <Button label={t('gstPortal.fillLogin')} onClick={onFill} />
        </span>
      )}
    </div>
  );
}
