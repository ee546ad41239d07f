/*
 * Shows one client as labelled controls and keeps no copy of it: each edit goes to the parent as a
 * whole new record, which comes back through `client`. Plain text fields get their props from
 * `text`, the others wire a control of their own, and `row` puts label and server fault around
 * both. Countries, states and groups come from lookups, the states depending on the chosen
 * country. Enter in an input saves through one handler on the outer element.
 */
import { useId, useMemo, type ChangeEvent, type KeyboardEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { lookups, statesOf } from '../lookups/lookups';
import { useLookup } from '../lookups/useLookup';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import type { RefusedField } from '../records/refusedField';
import { clientPriorities } from '../tables/taskBoardTables';
import type { Client } from '../types/client';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { asOptions } from '@/core/controls/selects/asOptions';
import { LatePhoneField } from './LatePhoneField';
import './ClientForm.css';

/** A client that is being created has no id yet. */
type EditedClient = Omit<Client, 'id'> & { id?: number };

interface Props<C extends EditedClient> {
  client: C;
  /** Receives the whole changed record. */
  setClient: (client: C) => void;
  /** Run when the user presses Enter in a field. */
  saveClient: () => void;
  /** The field for which the server has refused the client. */
  fault?: RefusedField;
}

/**
 * The fields edited as plain text. Mobile, priority, country, state and groups have their own
 * controls and don't pass through `text`.
 */
type TextField =
  | 'name'
  | 'code'
  | 'contactPersonName'
  | 'email'
  | 'gstin'
  | 'pan'
  | 'address'
  | 'storageLocationPath'
  | 'description';

/** The fields of a client; the dialog around it holds the record and the buttons. */
export function ClientForm<C extends EditedClient>({ client, setClient, saveClient, fault }: Props<C>) {
  const { t } = useTranslation();
  const formId = useId();
  const countries = useLookup(lookups.countries);
  const states = useLookup(statesOf(client.countryId));
  const groups = useLookup(lookups.clientGroups);

  // Keeps the same object while the fault is the same, so the field doesn't get a new one at each
  // keystroke.
  const why = useMemo(() => fault && { why: fault.text }, [fault]);

  // Builds on the client of this render. Two calls in one event would both start from the same
  // record and the second would undo the first, so fields that change together belong in one call.
  const change = (fields: Partial<EditedClient>) => setClient({ ...client, ...fields });
  const idOf = (field: string) => `${formId}-${field}`;

  const saveOnEnter = (event: KeyboardEvent) => {
    // Text areas are left out, so Enter still starts a new line in the address and the
    // description.
    const isField = event.target instanceof HTMLInputElement && event.target.matches('.form-control');
    // An Enter that a control has already used, say to pick a choice, arrives with its default
    // prevented; one that ends a composed character is still composing. Neither may save.
    if (event.key !== 'Enter' || !isField || event.defaultPrevented || event.nativeEvent.isComposing) return;
    event.preventDefault();
    saveClient();
  };

  // A missing or null value becomes an empty text, which keeps the input controlled by React from
  // the first render.
  const text = (field: TextField, type = 'text') => ({
    id: idOf(field),
    type,
    className: 'form-control',
    autoComplete: 'off',
    value: client[field] ?? '',
    onChange: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
      change({ [field]: event.target.value }),
  });
  // `field` does two jobs: it gives the id that the label points to, so the input must use `idOf`
  // with the same name, and it picks the row that shows the server's fault.
  const row = (field: string, label: string, input: ReactNode, wide = false, required = false) => (
    <LabelledField
      label={label}
      htmlFor={idOf(field)}
      isRequired={required}
      fault={fault?.field === field ? why : undefined}
      className={wide ? 'client-form-wide' : undefined}
    >
      {input}
    </LabelledField>
  );

  const groupOptions = asOptions(groups.list);
  // An id without a known group, as while the list is loading, stays in as "…". Left out, it would
  // be lost at the next change, which stores just the ids of the selection: with [99] held and 4
  // picked, the record gets [99, 4].
  const chosenGroups = (client.clientGroupIds ?? []).map(
    (id) => groupOptions.find(({ value }) => value === id) ?? { value: id, label: '…' },
  );

  return (
    <div className="client-form" onKeyDown={saveOnEnter}>
      {row('name', t('clients.clientName'), <input {...text('name')} required />, false, true)}
      {row('code', t('clients.clientCode'), <input {...text('code')} />)}
      {row('contactPersonName', t('clients.ContactPerson'), <input {...text('contactPersonName')} />)}
      {row(
        'mobile',
        t('clients.mobile'),
        <LatePhoneField
          key={client.id}
          id={idOf('mobile')}
          value={client.mobile}
          onChange={(mobile) => change({ mobile })}
        />,
      )}
      {row('email', t('clients.email'), <input {...text('email', 'email')} />)}
      {row(
        'priority',
        t('clients.priority'),
        <DropdownV2
          id={idOf('priority')}
          data={clientPriorities}
          currentValue={client.priority}
          onValueChange={({ value }) => change({ priority: value })}
        />,
      )}
      {row('gstin', t('clients.gstin'), <input {...text('gstin')} />)}
      {row('pan', t('clients.pan'), <input {...text('pan')} />)}
      {row('address', t('clients.address'), <textarea rows={2} {...text('address')} />, true)}
      {row(
        'country',
        t('clients.country'),
        <DropdownV2
          id={idOf('country')}
          data={asOptions(countries.list)}
          currentValue={client.countryId}
          onValueChange={({ value }) => {
            // A state belongs to its country, so both change in one call. Choosing the same
            // country again leaves the state as it is.
            if (value !== client.countryId) change({ countryId: Number(value), stateId: null });
          }}
        />,
      )}
      {row(
        'state',
        t('clients.state'),
        <DropdownV2
          id={idOf('state')}
          data={asOptions(states.list)}
          currentValue={client.stateId}
          onValueChange={({ value }) => change({ stateId: Number(value) })}
          disabled={!client.countryId}
        />,
      )}
      {row(
        'clientGroups',
        t('clients.clientGroups'),
        <AutoCompleteV2
          id={idOf('clientGroups')}
          data={groupOptions}
          selected={chosenGroups}
          onSelectedChange={(list) => change({ clientGroupIds: list.map(({ value }) => value) })}
        />,
        true,
      )}
      {row(
        'storageLocationPath',
        t('clientDetails.storageLocationPath'),
        <input {...text('storageLocationPath')} />,
        true,
      )}
      {row('description', t('clients.description'), <textarea rows={3} {...text('description')} />, true)}
    </div>
  );
}
