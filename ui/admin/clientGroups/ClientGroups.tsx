/*
 * Lists client groups with the names of their members and lets them be added, edited and deleted.
 * Groups hold only client ids, so the client lookup supplies the names for both the grid and the
 * form. Editing goes through a step that makes sure the members are there before the form opens.
 * After a save or a deletion, the shared lookup of groups is refreshed along with this list.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { deleteClientGroup } from '@/core/api/clientGroupService';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup, useLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { Unsaved } from '@/core/types/unsaved';
import { ClientGroupForm } from './ClientGroupForm';
import { clientNames } from './clientName';
import { readForEditing, readGroups } from './readGroups';

const edit = [permissions.edit];
const deletion = [permissions.delete];

/** Named sets of clients, by which work is filtered and planned. */
export function ClientGroups() {
  const { t } = useTranslation();
  const groups = useLatestRead('all', readGroups);
  const { list: clients } = useLookup(lookups.clients);
  // Built anew only when the client list changes, since the columns and the form's selection
  // depend on this function.
  const nameOf = useMemo(() => clientNames(clients), [clients]);
  // Undefined keeps the form shut; a group without an id opens it for a new one.
  const [edited, setEdited] = useState<Unsaved<ClientGroup>>();
  const { run } = useOneAtATime();

  // nameOf is a dependency because the clients column calls it. When the client list arrives after
  // the groups, the columns are made again and show the names; without it they would keep using
  // the earlier list.
  const columns = useCallback(
    (translate: TFunction): ColDef<ClientGroup>[] => [
      { field: 'id', headerName: translate('columnDefs.id'), width: 94 },
      { field: 'name', headerName: translate('columnDefs.groupName'), minWidth: 140 },
      { field: 'description', headerName: translate('columnDefs.description'), minWidth: 140 },
      {
        colId: 'clients',
        headerName: translate('columnDefs.clients'),
        minWidth: 180,
        flex: 2,
        // Joins the names into one text, so the cell's value is what the user reads and not a list
        // of ids. No members at all join to an empty text, and a missing list gives undefined; the
        // || sends both to the fallback.
        valueGetter: ({ data }) =>
          data?.clientGroupClients?.map(({ clientId }) => nameOf(clientId)).join(', ') ||
          'No clients assigned',
      },
    ],
    [nameOf],
  );

  // A row that came with its members opens at once, even if that list is empty. Otherwise the
  // group is read first, because the form turns a missing list into an empty one and a save could
  // then lose the members.
  const open = (row: ClientGroup) => {
    // Open for the keys that follow; a save lays its changes over the newest group.
    if (row.clientGroupClients) return setEdited(row);
    void run(async () => {
      const group = await readForEditing(row);
      // If the members could not be read, the form stays shut and a toast says so.
      if (group) setEdited(group);
      else showErrorToast(t('records.membersNotRead'));
    });
  };
  const remove = useDeleteRecord<ClientGroup>({
    question: t('clientGroups.deleteTitle'),
    nameOf: ({ name }) => name,
    confirmText: 'Yes',
    remove: deleteClientGroup,
    deletedText: t('clientGroups.deleteSuccessToast'),
    failedText: t('clientGroups.deleteErrorToast'),
    // The row leaves this page's own data by its id. The lookup of groups is held apart from that
    // data, so it has to be refreshed as well.
    onDeleted: ({ id }) => {
      groups.setData((old) => old?.filter((group) => group.id !== id));
      void refreshLookup(lookups.clientGroups);
    },
  });

  return (
    <RecordPage<ClientGroup>
      title={t('settings.clientGroups')}
      feature={features.ClientGroup}
      read={groups}
      columns={columns}
      gridOptions={{ floatingFilter: true }}
      emptyText={t('records.noGroups')}
      hasNoExport
      addLabel={t('clientGroups.addClientGroup')}
      onAdd={() => setEdited({ name: '', description: '', companyId: getUserCompanyId() })}
      actionsLabel=""
      actionsWidth={216}
      rowActions={(group) => (
        <>
          <AccessInlineButton
            featureCode={features.ClientGroup}
            permission={edit}
            className="link-button"
            onClick={() => open(group)}
          >
            {t('actionLegend.viewEdit')}
          </AccessInlineButton>
          <AccessInlineButton
            featureCode={features.ClientGroup}
            permission={deletion}
            className="link-button link-button-danger"
            onClick={() => remove(group)}
          >
            {t('actionLegend.delete')}
          </AccessInlineButton>
        </>
      )}
    >
      {edited && (
        <ClientGroupForm
          group={edited}
          clients={clients}
          nameOf={nameOf}
          onClose={() => setEdited(undefined)}
          onSaved={() => {
            // Neither refresh is awaited, so the form can close while the list and the lookup are
            // still being read.
            void groups.reload();
            void refreshLookup(lookups.clientGroups);
          }}
        />
      )}
    </RecordPage>
  );
}
