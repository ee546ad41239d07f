import { useTranslation } from 'react-i18next';
import type { SaveStatus } from './saveStatus';
import './SaveIndicator.css';

/** Says whether what was entered has reached the server. */
export function SaveIndicator({ status }: { status: SaveStatus }) {
  const { t } = useTranslation();
  return (
    <span className={`save-indicator is-${status}`} role="status">
      {status !== 'idle' && t(`leadCalls.save.${status}`)}
    </span>
  );
}
