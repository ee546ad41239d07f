/*
 * Lets the user pick the client of a task and, beside the select, add a client, edit the chosen
 * one or view its card. One state names the open dialog, so two of them can't be open together. A
 * new client goes into the shared list and onto the task in one step; an edited one updates the
 * place it came from. The chosen client is looked up in the shared list first and then taken from
 * the inactive client, if there is one.
 */
import Eye from 'lucide-react/icons/eye';
import { memo, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessEditIconPlainButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { useInactiveClient } from '@/core/clients/useInactiveClient';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup, useLookup } from '@/core/lookups/useLookup';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { orAddFirst } from '@/core/controls/selects/addFirst';
import { asOptions } from '@/core/controls/selects/asOptions';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { DefaultSelect } from '@/core/tables/taskBoardTables';
import type { Client } from '@/core/types/client';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { ClientCard } from './ClientCard';
import { EditClientDialog } from './EditClientDialog';
import { NewClientDialog } from '@/core/clients/NewClientDialog';
import { SelectField } from './SelectField';

/**
 * Made once, outside the component, so that the access buttons get the same arrays in each render.
 */
const edit = [permissions.edit];
const view = [permissions.view];

interface Props {
  clientId?: number | null;
  setTask: SetTask;
  disabled: boolean;
}

type Dialog = 'new' | 'edit' | 'card';

/** The task's client, with what can be done with clients on the way. */
export const ClientField = memo(function ClientField({ clientId, setTask, disabled }: Props) {
  const { t } = useTranslation();
  const { clients, setClients, updateClients } = useTaskLookups();
  const isNarrow = useIsNarrow();
  const isReadOnly = useIsReadOnly();
  const [dialog, setDialog] = useState<Dialog>();
  const countries = useLookup(lookups.countries);
  // Without the right to add a client this is no label, which takes away both the add button and
  // the offer inside the list.
  const addLabel = useMayAdd().client && t('taskSheet.addClient');
  const inactive = useInactiveClient(clientId);
  const choices = useMemo(() => {
    // True for an empty array too, since "every" holds when there is nothing to check. So [] and a
    // list with just the entry of id 0 both count as empty, and the length in the next step tells
    // them apart: only the second one offers to add a client.
    const isEmpty = clients.every(({ id }) => id === 0);
    // An empty list hasn't been read yet: a firm without clients has the "all" entry.
    const offer = clients.length > 0 && addLabel;
    // The inactive client is put at the end, as the select could not show the task's client
    // without an entry for it.
    return [
      DefaultSelect,
      ...(isEmpty ? orAddFirst([], offer, () => setDialog('new')) : asOptions(clients)),
      ...(inactive ? asOptions([inactive]) : []),
    ];
  }, [clients, inactive, addLabel]);

  const mayEdit = isAdmin() || isSupervisor() || isFeatureFlagOn(featureFlags.AddClientForAll);
  // An id of 0, null or undefined chooses nobody. An id that is in neither place gives undefined,
  // which disables editing.
  const chosen = clientId ? (clients.find(({ id }) => id === clientId) ?? inactive) : undefined;
  // The button for the card is enabled by the id alone, so it can be pressed before the client
  // itself is found. Nothing opens then.
  const openFor = (asked: Dialog) => chosen && setDialog(asked);
  const close = () => setDialog(undefined);
  // May be called without a client, in which case the dialog just closes and the task keeps the
  // client it has.
  const takeNew = (client?: Client) => {
    if (client) {
      // The select needs an entry for the new client before it can show it as chosen, so the list
      // gets it along with the task.
      setClients?.((old) => [client, ...old]);
      // Works on the newest copy of the task, so changes made while the dialog was open are kept.
      setTask((old) => ({ ...old, clientId: client.id }));
    }
    close();
  };

  // On a narrow screen all three buttons are left out. On a read-only form the add button goes,
  // while viewing remains.
  const buttons = !isNarrow && (
    <>
      {!isReadOnly && addLabel && (
        <AddPlainButton title={addLabel} width={24} height={24} onClick={() => setDialog('new')} />
      )}
      <AccessEditIconPlainButton
        featureCode={features.Client}
        permission={edit}
        hasLegacyPermission={mayEdit}
        title={t('clients.editClient')}
        disabled={!chosen}
        onClick={() => openFor('edit')}
      />
      <AccessInlineButton
        className="plain-icon-button"
        featureCode={features.Client}
        permission={view}
        title={t('clientDetails.viewClientDetails')}
        aria-label={t('clientDetails.viewClientDetails')}
        disabled={!clientId}
        onClick={() => openFor('card')}
      >
        <Eye size={17} strokeWidth={1.5} aria-hidden />
      </AccessInlineButton>
    </>
  );

  return (
    <>
      <SelectField
        label={t('taskForm.client')}
        id="task-form-client"
        anchor="task-form-client"
        name="clientId"
        data={choices}
        value={clientId}
        setTask={setTask}
        disabled={disabled}
        extra={buttons}
      />
      {dialog === 'new' && <NewClientDialog onAdded={takeNew} onClose={close} />}
      {dialog === 'edit' && chosen && (
        <EditClientDialog
          client={chosen}
          onSaved={(client) => {
            // Inactive clients have a lookup of their own, which is read again; another client is
            // replaced in the shared list with what was saved.
            if (inactive) void refreshLookup(lookups.inactiveClients);
            else updateClients?.(client);
            close();
          }}
          onClose={close}
        />
      )}
      {dialog === 'card' && chosen && (
        <ClientCard client={chosen} countries={countries.list} onClose={close} />
      )}
    </>
  );
});
