/*
 * Shows the saved log-ins of one client as cards, with a form above them while one is added or
 * edited. The outer component only settles the view permission; the inner one hands the service
 * calls, the checks and the toast texts to useClientRecords, which holds the list and the form.
 * What stays here is display state: the portal picked in the form and the ids whose password is
 * readable. Adding and editing both go through start, which waits for the hook's open to agree
 * before it touches the portal choice.
 */
import { Eye, EyeOff } from 'lucide-react';
import { useState, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { toggled } from '@/core/state/toggled';
import { useAccess } from '@/core/access/useAccess';
import {
  deleteClientCredentials,
  editClientCredentials,
  getClientCredentials,
  saveClientCredentials,
} from '@/core/api/clientCredentialService';
import { getPortalOption } from '@/core/clients/portals';
import { draftsOf } from '@/core/records/draftsOf';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { typedWebUrl } from '@/core/text/safeHref';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { ClientRecordCard } from './ClientRecordCard';
import { ClientRecordForm } from './ClientRecordForm';
import { ClientRecordPanel } from './ClientRecordPanel';
import { CredentialFields } from './CredentialFields';
import { useClientRecords, type ClientRecordsHandle } from './useClientRecords';

interface Props {
  /**
   * Passed on to useClientRecords, which puts mayClose on it, so the dialog around the panel can
   * ask before closing.
   */
  ref?: Ref<ClientRecordsHandle>;
  clientId: number;
  isListOnly: boolean;
}

/**
 * Created once for the module, so every render hands the hook the same object and it outlives a
 * single mounting of the panel.
 */
const drafts = draftsOf<Unsaved<ClientCredential>>();
const view = [permissions.view];
/**
 * Ten dots whatever the password is, so the mask does not give away its length.
 */
const HIDDEN = '•'.repeat(10);

/** A client's saved portal log-ins. Who may not see them is shown nothing, and nothing is read. */
export function CredentialManager(props: Props) {
  // useAccess may return nothing; mayView is then undefined and the component renders null, just
  // as for a refused permission.
  const mayView = useAccess()?.can({
    feature: features.ClientCredentials,
    permissions: view,
    hasLegacyPermission: true,
  });
  // The hook that reads the log-ins runs inside Credentials. Leaving that component unmounted is
  // what prevents the request, so the check has to stay out here and not move below the hook.
  return mayView ? <Credentials {...props} /> : null;
}

function Credentials({ ref, clientId, isListOnly }: Props) {
  const { t } = useTranslation();
  // The choice in the portal list is kept apart from the record's name, because the two can
  // differ: a record named "gst" shows the choice "Others" with "gst" in a field of its own.
  const [portal, setPortal] = useState('');
  // Holds record ids, not positions, so a password that was shown stays shown when the list is
  // read again or another card goes away. It starts empty, which masks each password at first.
  const [revealed, setRevealed] = useState<ReadonlySet<number>>(new Set());
  // Has no id, and that absence is what marks a record as new for the form's key, its title and
  // the toast texts.
  const empty: Unsaved<ClientCredential> = { clientId, name: '', portalUrl: '', userName: '', password: '' };
  const { read, form, edited, open, close, remove } = useClientRecords<ClientCredential>({
    ref,
    clientId,
    drafts,
    getAll: getClientCredentials,
    empty,
    // Reports the first gap only, in the order user name, password, portal. A name or an address
    // is enough: "Bank" without an address passes. If both are empty, the fault goes to the
    // address when a portal is picked and to the name when none is.
    check: ({ name, portalUrl, userName, password }) => {
      const text = t('credentials.warningToast');
      if (!userName) return { field: 'userName', text, isWarning: true };
      if (!password) return { field: 'password', text, isWarning: true };
      if (!name && !portalUrl) return { field: portal ? 'portalUrl' : 'name', text, isWarning: true };
    },
    add: saveClientCredentials,
    edit: editClientCredentials,
    remove: deleteClientCredentials,
    texts: {
      added: t('credentials.addedSuccessToast'),
      notAdded: t('credentials.addErrorToast'),
      updated: t('credentials.updateSuccessToast'),
      notUpdated: t('credentials.updateErrorToast'),
      deleted: 'Credential item deleted',
      notDeleted: 'Failed to delete the credential',
    },
  });
  // The portal choice changes only after open has resolved to true. If the user keeps the unsaved
  // form instead, its fields stay, and a portal taken from the other record would no longer match
  // them.
  const start = async (record?: ClientCredential) => {
    if (await open(record ?? empty)) {
      setPortal(getPortalOption(record?.name));
    }
  };
  // Works from the latest set and not from the one of this render, so quick clicks on two cards
  // both count.
  const toggle = (id: number) => setRevealed((old) => toggled(old, id));

  const card = (item: ClientCredential) => {
    const address = typedWebUrl(item.portalUrl);
    // A record may have been saved with an address and no name, so the address stands in as the
    // title.
    const title = item.name || item.portalUrl;
    const isRevealed = revealed.has(item.id);
    const Icon = isRevealed ? EyeOff : Eye;
    return (
      <ClientRecordCard
        key={item.id}
        feature={features.ClientCredentials}
        id={item.id}
        name={item.name}
        title={
          address ? (
            <a href={address} target="_blank" rel="noopener noreferrer">
              {title}
            </a>
          ) : (
            title
          )
        }
        tiles={[
          { label: t('columnDefs.userName'), value: item.userName },
          {
            label: t('users.password'),
            value: (
              <>
                {isRevealed ? item.password : HIDDEN}
                <button
                  type="button"
                  className="icon-button"
                  title={t('credentials.showPassword')}
                  aria-label={t('credentials.showPassword')}
                  aria-pressed={isRevealed}
                  onClick={() => toggle(item.id)}
                >
                  <Icon size={16} strokeWidth={1.5} aria-hidden />
                </button>
              </>
            ),
          },
        ]}
        isListOnly={isListOnly}
        onEdit={() => void start(item)}
        onRemove={() => remove(item)}
      />
    );
  };

  // The form is there only while edited is set. Its key is the record's id, or 0 for a new one, so
  // going from record 1 to record 2 mounts new fields and does not reuse those of the first; the
  // typed values themselves live in the hook's form.
  return (
    <ClientRecordPanel
      feature={features.ClientCredentials}
      read={read}
      isListOnly={isListOnly}
      addLabel={t('credentials.addCredentials')}
      onAdd={() => void start()}
      filterLabel={t('credentials.filter', 'Filter credentials')}
      filterHint={t('credentials.filterPlaceholder', 'Filter by portal or username')}
      emptyText={t('credentials.noResults', 'No credentials found.')}
      countText={(count) => t('credentials.savedCount', '{{count}} saved', { count })}
      searched={({ name, userName }) => [name, userName]}
      form={
        edited && (
          <ClientRecordForm
            key={edited.id ?? 0}
            form={form}
            feature={features.ClientCredentials}
            isNew={!edited.id}
            title={t(edited.id ? 'credentials.updateCredential' : 'credentials.addCredentials')}
            onCancel={close}
          >
            <CredentialFields form={form} portal={portal} setPortal={setPortal} />
          </ClientRecordForm>
        )
      }
      card={card}
    />
  );
}
