/*
 * Edits the name, description and members of a client group in a dialog, for a new group as well
 * as an existing one. The form values hold the members as client ids, and the picker gets them
 * translated into values with labels. Each change in the picker goes back into the form as a new
 * member list.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { editClientGroup, saveClientGroup } from '@/core/api/clientGroupService';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { Client } from '@/core/types/client';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { Unsaved } from '@/core/types/unsaved';
import type { NameOfClient } from './clientName';
import { readNewest } from './readGroups';

const begunGroups = draftsOf<Unsaved<ClientGroup>>('clientGroups');

interface Props {
  /** With its members. */
  group: Unsaved<ClientGroup>;
  clients: readonly Client[];
  nameOf: NameOfClient;
  onClose: () => void;
  onSaved: () => void;
}

export function ClientGroupForm({ group, clients, nameOf, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  // A group without an id counts as new, which selects the title and the toast texts.
  const isNew = !group.id;
  // A missing member list becomes an empty one here, so a caller must not open an existing group
  // whose members were not read: it would look like a group without any.
  const form = useRecordForm<Unsaved<ClientGroup>>({
    start: { ...group, clientGroupClients: group.clientGroupClients ?? [] },
    drafts: begunGroups,
    add: saveClientGroup,
    change: changeListed(readNewest, editClientGroup),
    savedText: t(isNew ? 'clientGroups.createSuccessToast' : 'clientGroups.updateSuccessToast'),
    failedText: t(isNew ? 'clientGroups.createErrorToast' : 'clientGroups.updateErrorToast'),
    // The caller is told first, so that it can start its reloads, and then the dialog closes.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  // Number is applied here and to the selected members below, so both sides hold the same kind of
  // value and an id of '7' matches 7.
  const options = useMemo(
    () => clients.map(({ id, name }) => ({ value: Number(id), label: name })),
    [clients],
  );
  const { clientGroupClients } = form.values;
  // Labels come from nameOf and not from the options, so a member who is absent from the client
  // list still appears. That matters because a change in the picker rebuilds the whole member list
  // from what is selected.
  const selected = useMemo(
    () =>
      (clientGroupClients ?? []).map(({ clientId }) => ({
        value: Number(clientId),
        label: nameOf(clientId),
      })),
    [clientGroupClients, nameOf],
  );

  // The client just added becomes the only member: id 12 gives a list with the single clientId 12.
  const firstClient = useAddFirstClient(({ id }) => form.set({ clientGroupClients: [{ clientId: id }] }));

  return (
    <RecordDialog
      title={isNew ? t('clientGroups.createNewClientGroup') : `Edit ${form.values.name}`}
      form={form}
      onClose={onClose}
    >
      <RecordField form={form} name="name" label={t('clientGroups.groupName')} />
      <RecordField
        form={form}
        name="description"
        label={t('clientGroups.description')}
        placeholder={t('clientGroups.desPlaceholder')}
        rows={4}
      />
      <RecordField form={form} name="clientGroupClients" label={t('clientGroups.clients')}>
        {({ id }) => (
          <>
            <AutoCompleteV2
              id={id}
              data={firstClient.orAdd(options)}
              selected={selected}
              onSelectedChange={(list) =>
                form.set({ clientGroupClients: list.map(({ value }) => ({ clientId: value })) })
              }
            />
            {firstClient.dialog}
          </>
        )}
      </RecordField>
    </RecordDialog>
  );
}
