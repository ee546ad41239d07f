/*
 * Shows one stored log-in: its portal, as a link where the address allows it, the user name, and
 * the password behind a toggle. The only state kept here is whether the password is revealed.
 * Editing the record and replacing the password are left to the parent, which is told through two
 * callbacks.
 */
import { Eye, EyeOff, KeyRound } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessEditIconPlainButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { typedWebUrl } from '@/core/text/safeHref';
import type { ClientCredential } from '@/core/types/client';
import { ClientRecordRow } from './ClientRecordRow';
import './clientRecords.css';

const edit = [permissions.edit];

interface Props {
  item: ClientCredential;
  /**
   * Reaches the edit button alone, as its legacy permission.
   */
  canEdit: boolean;
  onEdit: () => void;
  onUpdatePassword: () => void;
}

/** One log-in of the client; its password stays masked until it is asked for. */
export function CredentialItem({ item, canEdit, onEdit, onUpdatePassword }: Props) {
  const { t } = useTranslation();
  // Kept per row: revealing one password leaves the others masked, and a row that is mounted anew
  // starts masked.
  const [isRevealed, setRevealed] = useState(false);
  // An address typed without a scheme gets https in front. Where no address comes back, the portal
  // is drawn as plain text instead of a link.
  const address = typedWebUrl(item.portalUrl);
  // The name wins; a log-in saved with a URL alone is shown by that URL.
  const portal = item.name || item.portalUrl;
  // The icon tells what a click will do, not the present state: the crossed eye appears while the
  // password can be read. The capital letter is needed, as JSX takes a lower-case tag for an HTML
  // element.
  const Picture = isRevealed ? EyeOff : Eye;
  return (
    <article className="client-record">
      <div className="client-record-row">
        <span>{t('credentials.portal')}</span>
        <div className="client-record-value">
          <span className="client-record-portal">
            {address ? (
              <a href={address} target="_blank" rel="noopener noreferrer">
                {portal}
              </a>
            ) : (
              portal
            )}
          </span>
          <AccessEditIconPlainButton
            title={t('buttons.editCredential')}
            featureCode={features.ClientCredentials}
            permission={edit}
            hasLegacyPermission={canEdit}
            onClick={onEdit}
          />
        </div>
      </div>
      <ClientRecordRow label={t('credentials.username')} value={item.userName} />
      <ClientRecordRow label={t('credentials.password')} value={item.password} isMasked={!isRevealed}>
        <AccessInlineButton
          className="icon-button"
          title={t('credentials.updatePassword')}
          aria-label={t('credentials.updatePassword')}
          featureCode={features.ClientCredentials}
          permission={edit}
          onClick={onUpdatePassword}
        >
          <KeyRound size={16} strokeWidth={1.5} aria-hidden />
        </AccessInlineButton>
        <button
          type="button"
          className="icon-button"
          aria-label={isRevealed ? t('spoken.hidePassword') : t('spoken.showPassword')}
          onClick={() => setRevealed(!isRevealed)}
        >
          <Picture size={16} strokeWidth={1.5} aria-hidden />
        </button>
      </ClientRecordRow>
    </article>
  );
}
