import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { StatusPill } from '@/core/controls/display/StatusPills';
import type { RecordRead } from '@/core/records/useRecordList';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { McpApiKey } from './connectorKeyService';
import { stateOf } from './keyExpiry';

const mayRevoke = [permissions.delete, permissions.edit];

/**
 * Looked up by the result of stateOf, so a new state there needs an entry here. The const
 * assertion keeps the types and labels literal instead of widening them to string.
 */
const badges = {
  active: { type: 'success', label: 'aiConnector.statusActive' },
  revoked: { type: 'danger', label: 'aiConnector.statusRevoked' },
  expired: { type: 'warning', label: 'aiConnector.statusExpired' },
} as const;

interface Props {
  read: RecordRead<McpApiKey>;
  onRevoke: (key: McpApiKey) => void;
}

export function ApiKeyList({ read: { data: keys, failed, reload }, onRevoke }: Props) {
  const { t } = useTranslation();
  // The failure counts only while there is no data: keys that are present stay on screen even if
  // failed is set.
  if (!keys) {
    return failed ? (
      <ReadFailed retry={() => void reload()} />
    ) : (
      <p className="connector-note">{t('aiConnector.loadingKeys')}</p>
    );
  }
  // An empty array is a finished read without keys, unlike the undefined handled above.
  if (keys.length === 0) {
    return (
      <div className="connector-no-keys">
        <strong>{t('aiConnector.noKeysTitle')}</strong>
        <p className="connector-note">{t('aiConnector.noKeysHint')}</p>
      </div>
    );
  }
  return (
    <ul className="connector-keys">
      {keys.map((key) => {
        // Worked out against the clock at each render, so a key that runs out while the page
        // stands open keeps its active badge and its button until the next render.
        const state = stateOf(key);
        const { type, label } = badges[state];
        return (
          <li key={key.id}>
            <div>
              <strong>{key.name}</strong> <StatusPill type={type} label={t(label)} />
              <p className="connector-note">
                <code>{key.keyPrefix}…</code>
                <span>
                  {t('aiConnector.createdOn', { date: localDateFormat(toInstant(key.createdDate)) })}
                </span>
                <span>
                  {key.lastUsedOn
                    ? t('aiConnector.lastUsedOn', { date: localDateFormat(toInstant(key.lastUsedOn)) })
                    : t('aiConnector.neverUsed')}
                </span>
                <span>
                  {key.expiresOn
                    ? t('aiConnector.expiresOn', { date: localDateFormat(toInstant(key.expiresOn)) })
                    : t('aiConnector.noExpiry')}
                </span>
              </p>
            </div>
            {state === 'active' && (
              <AccessInlineButton
                featureCode={features.Company}
                permission={mayRevoke}
                hasLegacyPermission={isAdmin()}
                className="button button-outline-primary"
                aria-label={`${t('aiConnector.revoke')} ${key.name}`}
                onClick={() => onRevoke(key)}
              >
                {t('aiConnector.revoke')}
              </AccessInlineButton>
            )}
          </li>
        );
      })}
    </ul>
  );
}
