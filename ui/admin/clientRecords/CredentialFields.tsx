/*
 * Lays out the form for a client's log-in: a portal chooser, the portal's name and address, the
 * user name and the password. The choice is kept by the parent apart from the form values, because
 * "Others" is a choice but not a name to save. Picking an entry updates both together, and the
 * choice then decides which further fields are shown.
 */
import { useTranslation } from 'react-i18next';
import { OTHER_PORTAL, PREDEFINED_PORTALS } from '@/core/clients/portals';
import { PasswordField } from '@/core/records/PasswordField';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';

interface Props {
  form: RecordForm<Unsaved<ClientCredential>>;
  /** "" for none chosen, a portal's name, or "Others". */
  portal: string;
  setPortal: (portal: string) => void;
}

export function CredentialFields({ form, portal, setPortal }: Props) {
  const { t } = useTranslation();
  // Sets name and address in one go. A predefined portal fills in both; the empty choice and
  // "Others" match no predefined entry, so both become "". Thus a change from a predefined portal
  // to "Others" leaves none of its details behind.
  const choose = (choice: string) => {
    const known = PREDEFINED_PORTALS.find(({ name }) => name === choice);
    setPortal(choice);
    form.set({ name: known?.name ?? '', portalUrl: known?.url ?? '' });
  };
  const isOther = portal === OTHER_PORTAL;
  // A missing name is pointed out at its text field, when there is one.
  const chosen = isOther ? 'clientId' : 'name';
  // The address field appears as soon as something is chosen, for predefined portals too, so a
  // filled-in address can still be changed. The extra name field is there for "Others" alone,
  // where the chooser gives no name.
  return (
    <>
      <RecordField form={form} name={chosen} label={t('credentials.portalName')}>
        {({ id }) => (
          <Dropdown
            id={id}
            data={[
              { value: '', label: t('credentials.selectPortal') },
              ...PREDEFINED_PORTALS.map(({ name }) => ({ value: name, label: name })),
              { value: OTHER_PORTAL, label: t('credentials.others') },
            ]}
            currentValue={portal}
            onValueChange={({ target }) => choose(target.value)}
          />
        )}
      </RecordField>
      {isOther && <RecordField form={form} name="name" label={t('credentials.otherPortalName')} />}
      {portal && <RecordField form={form} name="portalUrl" label={t('credentials.portalURL')} />}
      <RecordField form={form} name="userName" label={t('credentials.username')} autoComplete="off" />
      <PasswordField
        form={form}
        label={t('credentials.password')}
        revealTitle={t('credentials.showPassword')}
      />
    </>
  );
}
