/*
 * Shows the active or the inactive clients in a grid and opens the editor, log-ins or contacts of
 * a row over it. One state value says which panel is open for which client, so one panel is open
 * at a time. Changes made here are followed by new readings of the lists they affect, including
 * the lookups that other screens may use. The log-in and contact panels are asked through a shared
 * ref before their dialog closes.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ClientContactList } from '@/admin/clientRecords/ClientContactList';
import { CredentialManager } from '@/admin/clientRecords/CredentialManager';
import type { ClientRecordsHandle } from '@/admin/clientRecords/useClientRecords';
import { ClientImports } from '@/admin/clientImports/ClientImports';
import { deleteClient, getClientSearch, updateClientStatus } from '@/core/api/clientService';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { clientColumns } from './clientColumns';
import { ClientEditor } from './ClientEditor';
import { ClientRowActions, type ClientPanel } from './ClientRowActions';
import { confirmDeactivation } from './confirmDeactivation';
import './ClientList.css';

type Status = 'active' | 'inactive';
/**
 * Kept outside the component so that the grid gets the same object on each render.
 */
const gridOptions = { floatingFilter: true };

/** The firm's clients, with their log-ins and contacts behind each row. */
export function ClientList() {
  const { t } = useTranslation();
  const [status, setStatus] = useState<Status>('active');
  // The status chooses which clients are requested and is also handed to useRecordList as its
  // second argument, so both change together.
  const clients = useRecordList(() => getClientSearch(getUserCompanyId(), status === 'inactive'), status);
  // Panel and client are set together, so a panel cannot end up with the client of another row.
  // Undefined means that nothing is open.
  const [opened, setOpened] = useState<{ panel: ClientPanel; client: Unsaved<Client> }>();
  const close = () => setOpened(undefined);
  // Serves both the log-in and the contact panel, which works because they are never mounted
  // together.
  const records = useRef<ClientRecordsHandle>(null);
  // Only an explicit false keeps the dialog open. A panel that has put nothing on the ref, such as
  // the log-ins for a user who may not view them, gives undefined and closes at once.
  const closeRecords = async () => {
    if ((await records.current?.mayClose()) !== false) close();
  };
  const { run } = useOneAtATime();

  // A client that changes status leaves one lookup and enters the other, so both are refreshed
  // along with the grid.
  const readAgain = () => {
    void clients.reload();
    void refreshLookup(lookups.clients);
    void refreshLookup(lookups.inactiveClients);
  };
  // The work runs through useOneAtATime under the client's id. A cancelled question ends it before
  // anything is sent, and a failed reply shows the error and leaves the lists as they are.
  const toggleStatus = ({ id, isActive }: Client) =>
    run(async () => {
      // The status to switch to. A missing isActive counts as active: undefined or true gives
      // false, which needs the confirmation, and only a stored false gives true, which needs none.
      const next = isActive === false;
      if (!next && !(await confirmDeactivation())) return;
      if (!succeeded((await updateClientStatus(id, next))?.data)) {
        return showErrorToast(t('clients.clientUpdateErrorToast'));
      }
      showSuccessToast(t('clients.statusUpdateSuccessToast'));
      readAgain();
    }, id);
  const remove = useDeleteRecord<Client>({
    question: t('clients.clientDeleteTitle'),
    // Supplies the name that goes with the question, since several rows look alike.
    nameOf: ({ name }) => name,
    confirmText: 'Yes',
    remove: deleteClient,
    deletedText: t('clients.clientDelSuccessToast'),
    failedText: t('clients.clientDelErrorToast'),
    // Takes the row out of the list in memory, so the grid need not be read again. The list may
    // not have been loaded, hence the optional call.
    onDeleted: ({ id }) => {
      clients.setData((old) => old?.filter((client) => client.id !== id));
      void refreshLookup(lookups.clients);
    },
  });

  // With nothing open both are undefined and no panel below matches. The log-in and contact panels
  // also require an id, because their records are read by it; a client that is just being added
  // has none.
  const { panel, client } = opened ?? {};
  return (
    <RecordPage<Client>
      title={t('settings.clients')}
      feature={features.Client}
      read={clients}
      columns={clientColumns}
      gridOptions={gridOptions}
      emptyText={t(status === 'active' ? 'records.noClients' : 'records.noInactive')}
      filters={
        <div className="client-status-choice">
          <DropdownV2
            id="client-status"
            ariaLabel={t('columnDefs.status')}
            data={[
              { value: 'active', label: t('clients.active') },
              { value: 'inactive', label: t('clients.inactive') },
            ]}
            currentValue={status}
            onValueChange={({ value }) => setStatus(value as Status)}
          />
        </div>
      }
      headActions={<ClientImports onClientsImported={readAgain} />}
      addLabel={t('clients.addClient')}
      onAdd={() =>
        setOpened({
          panel: 'client',
          client: { companyId: getUserCompanyId(), name: '', priority: 'high' },
        })
      }
      actionsLabel=""
      actionsWidth={240}
      rowActions={(row) => (
        <ClientRowActions
          client={row}
          open={(next) => setOpened({ panel: next, client: row })}
          toggleStatus={() => void toggleStatus(row)}
          remove={() => remove(row)}
        />
      )}
      legend={[
        { ...legendIcons.dashboard, label: t('clientDashboard.openDashboard') },
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.credentials, label: t('actionLegend.credentials') },
        { ...legendIcons.contacts, label: t('actionLegend.contacts') },
        { ...legendIcons.delete, label: t('actionLegend.delete') },
      ]}
    >
      {client && panel === 'client' && (
        <ClientEditor
          client={client}
          onClose={close}
          onSaved={() => {
            // Saving in the editor refreshes the client groups too, which a mere status change
            // does not.
            readAgain();
            void refreshLookup(lookups.clientGroups);
          }}
        />
      )}
      {client?.id && panel === 'credentials' && (
        <SideModal
          title={`${t('credentials.credentialManager')}: ${client.name}`}
          onClose={() => void closeRecords()}
        >
          <CredentialManager ref={records} clientId={client.id} isListOnly={false} />
        </SideModal>
      )}
      {client?.id && panel === 'contacts' && (
        <SideModal
          title={`${t('credentials.clientContacts')}: ${client.name}`}
          onClose={() => void closeRecords()}
        >
          <ClientContactList ref={records} clientId={client.id} isListOnly={false} />
        </SideModal>
      )}
    </RecordPage>
  );
}
