import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '../access/useMay';
import { features } from '../tables/features';
import { permissions } from '../tables/permissions';
import { PortalPicker } from './PortalPicker';
import './PortalLaunchCell.css';

const logIns = { feature: features.ClientCredentials, permissions: [permissions.view] };

/** How many rows at the top of a register page are marked as tests. */
export const GST_TEST_ROWS = 0;

interface Props {
  clientId: number;
  clientName: string;
  taskId: number;
  testStub?: boolean;
}

/** Opens one of the client's saved portals for the task of the row. */
export function PortalLaunchCell({ clientId, clientName, taskId, testStub = false }: Props) {
  const { t } = useTranslation();
  const [open, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const close = useCallback(() => setOpen(false), []);
  const mayOpen = useMay()(logIns);
  if (!mayOpen) return null;
  return (
    <span className="portal-launch" onClick={(event) => event.stopPropagation()}>
      <button
        ref={button}
        type="button"
        className="portal-launch-button drawn-icon"
        title={t('gstPortal.launchTitle', { client: clientName })}
        aria-haspopup="dialog"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
      >
        {t('gstPortal.launch')}
      </button>
      {testStub && <span className="portal-launch-tag">{t('gstPortal.testStub')}</span>}
      {open && (
        <PortalPicker
          anchor={button}
          clientId={clientId}
          clientName={clientName}
          taskId={taskId}
          onClose={close}
        />
      )}
    </span>
  );
}
