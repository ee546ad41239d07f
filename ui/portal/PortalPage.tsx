import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { desktop, type PortalFillState, type PortalInfo } from '@/core/desktop/desktopBridge';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { PortalToolbar } from './PortalToolbar';
import { usePortalView } from './usePortalView';
import './PortalPage.css';

/** What a portal window shows: a slim toolbar, a line about the login fill, and the site. */
export function PortalPage() {
  const { t } = useTranslation();
  const [info, setInfo] = useState<PortalInfo | null>();
  const [fillState, setFillState] = useState<PortalFillState>('idle');
  const [autoSubmit, setAutoSubmit] = useState(true);
  const [viewRef, view] = usePortalView(info);

  useEffect(() => {
    const portal = desktop()?.portal;
    const learn = (found: PortalInfo | null) => {
      setInfo(found);
      if (found) setAutoSubmit(found.autoSubmit);
    };
    const asked = portal?.info() ?? Promise.resolve(null);
    asked.then(learn, () => learn(null));
    return portal?.onStatus(({ state }) => setFillState(state));
  }, []);

  const changeAutoSubmit = useCallback((on: boolean) => {
    setAutoSubmit(on);
    desktop()
      ?.portal.setAutoSubmit(on)
      .catch(() => undefined);
  }, []);

  const fill = useCallback(async () => {
    const state = await desktop()
      ?.portal.fill()
      .catch(() => 'failed' as const);
    if (state && state !== 'idle') setFillState(state);
  }, []);

  if (info === undefined) return <LoadingSpinner variant="page" text={t('gstPortal.loading')} />;
  if (info === null) return <p className="portal-page-only">{t('gstPortal.desktopOnly')}</p>;

  const hints = {
    filled: t('gstPortal.filledHint'),
    'not-login-page': t('gstPortal.notLoginPage'),
    failed: t('gstPortal.fillFailed'),
    'signed-in': t('gstPortal.signedIn'),
  };
  const isGood = fillState === 'filled' || fillState === 'signed-in';
  return (
    <div className="portal-page">
      <PortalToolbar
        info={info}
        view={view}
        autoSubmit={autoSubmit}
        onAutoSubmitChange={changeAutoSubmit}
        onFill={fill}
      />
      {fillState !== 'idle' && (
        <p className={isGood ? 'portal-page-hint portal-page-hint-good' : 'portal-page-hint'} role="status">
          {hints[fillState]}
        </p>
      )}
      <portal-view ref={viewRef} class="portal-page-view" />
    </div>
  );
}
