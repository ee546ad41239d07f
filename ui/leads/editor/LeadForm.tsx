/*
 * Draws the fields of a lead and keeps none of their values: `lead` comes in, and a change goes
 * back through `setLead` as an update of the older copy. Its only own state is whether the dialog
 * for converting the lead is open. Statuses and users are handed in, while countries and the
 * states of the chosen country are looked up here. Choosing from a list also writes the names that
 * belong to the id.
 */
import { useId, useMemo, useState, type ChangeEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AddIconButton } from '@/core/controls/buttons/AddIconButton';
import { InfoIconButton } from '@/core/controls/buttons/InfoIconButton';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { FaultText } from '@/core/controls/fields/FaultText';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { useFieldFault, type FieldFault } from '@/core/controls/fields/useFieldFault';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropDownFieldV2 } from '@/core/controls/selects/DropDownFieldV2';
import { localDateFormat, toLocalDate } from '@/core/format/dates';
import { StatusPill } from '@/core/controls/display/StatusPills';
import { lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadTag } from '@/core/types/lead';
import { LeadTagPicker } from '../tags/LeadTagPicker';
import { ConvertLeadDialog } from './ConvertLeadDialog';
import './LeadForm.css';

interface Props {
  lead: Lead;
  /**
   * Takes a function instead of a finished lead, so a change builds on the newest copy and not on
   * the one last drawn.
   */
  setLead: (update: (old: Lead) => Lead) => void;
  /** Tags are stored at once. */
  setTags: (tags: LeadTag[]) => void;
  /** Why the lead can't be saved under its name. */
  nameFault?: FieldFault;
  statuses: readonly CrmStatus[];
  users: readonly CompanyUser[];
  isLoadingUsers: boolean;
  onClientCreated: (clientId: number) => void;
}

type TextField =
  'name' | 'contactPerson' | 'mobile' | 'email' | 'website' | 'language' | 'purpose' | 'address';

const NOTHING = '--';
/**
 * Holds the place of a dropdown while its options are read for the first time, so that nobody
 * chooses from an empty list.
 */
const Waiting = ({ label }: { label: string }) => (
  <FieldRow label={label}>
    <div className="lead-form-waiting">
      <LoadingSpinner variant="inline" />
    </div>
  </FieldRow>
);

/** The fields of a lead; the dialog around it saves them. */
export function LeadForm({
  lead,
  setLead,
  setTags,
  nameFault,
  statuses,
  users,
  isLoadingUsers,
  onClientCreated,
}: Props) {
  const { t } = useTranslation();
  // Keeps the ids apart from those of other forms on the page. `text`, `row` and the name's fault
  // all build on it and have to agree, as in `${formId}-name`.
  const formId = useId();
  const countries = useLookup(lookups.countries);
  // Follows the country in the form, so choosing another one asks for its states at once.
  const states = useLookup(statesOf(lead.countryId));
  useFieldFault(nameFault, `${formId}-name`, `${formId}-name-fault`);
  const [isConverting, setConverting] = useState(false);

  const statusOptions = useMemo(() => asOptions(statuses), [statuses]);
  // `||` also passes over empty names: a user 3 with only the user name 'asha' is listed as
  // 'asha', and one with neither as 'User 3'.
  const ownerOptions = useMemo(
    () =>
      users.map(({ id, fullName, userName }) => ({ value: id, label: fullName || userName || `User ${id}` })),
    [users],
  );
  const countryOptions = useMemo(() => asOptions(countries.list), [countries.list]);
  const stateOptions = useMemo(() => asOptions(states.list), [states.list]);

  const change = (fields: Partial<Lead>) => setLead((old) => ({ ...old, ...fields }));
  // Everything a text input needs for one field, so that its id, name and value cannot drift
  // apart. `?? ''` keeps the input controlled when the lead has null there.
  const text = (field: TextField, placeholder?: string) => ({
    id: `${formId}-${field}`,
    name: field,
    className: 'form-control',
    placeholder,
    autoComplete: 'off',
    value: lead[field] ?? '',
    // For `mobile`, typing 99 becomes `change({ mobile: '99' })`.
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
      change({ [field]: target.value }),
  });
  // The label finds its input by the id that `text` gives it, so both have to be called with the
  // same field.
  const row = (field: TextField, label: string, input: ReactNode) => (
    <FieldRow label={label} htmlFor={`${formId}-${field}`}>
      {input}
    </FieldRow>
  );
  // Only a moment still to come gets the green pill. A due time of today at 00:00 is already past
  // and shows as danger, and so does a missing one, with '--' as its text.
  const due = toLocalDate(lead.nextActionDate);

  // The convert button goes away once the lead has a client id above 0. Tags are stored under the
  // lead's id, so the picker waits for one. The state dropdown is keyed by country and starts
  // afresh with each new one.
  return (
    <div className="lead-form">
      <div className="lead-form-name">
        <label className="form-label" htmlFor={`${formId}-name`}>
          {t('leadForm.leadName')}
        </label>
        <InfoIconButton id="lead-name-info" title={t('buttons.leadNameHint')} />
        <input {...text('name', t('leadForm.leadDesc'))} autoFocus={!lead.id} />
        {!(Number(lead.clientId) > 0) && (
          <AddIconButton title={t('buttons.convertToClient')} onClick={() => setConverting(true)} />
        )}
        <FaultText id={`${formId}-name-fault`} fault={nameFault} />
      </div>
      {lead.id > 0 && (
        <FieldRow label={t('leads.tags')}>
          <LeadTagPicker leadId={lead.id} initialTags={lead.tags} onChange={setTags} />
        </FieldRow>
      )}
      <DropDownFieldV2
        id="lead-status"
        label={t('leadForm.status')}
        data={statusOptions}
        selectedValue={lead.statusId}
        onChange={({ value }) => {
          const status = statuses.find(({ id }) => id === value);
          // Name and colour are copies of what the status says and have to change with the id, or
          // the lead would show the old stage. An id not in the list empties both.
          change({ statusId: value, statusName: status?.name ?? '', statusColor: status?.colorCode ?? '' });
        }}
      />
      {isLoadingUsers ? (
        <Waiting label="Owner" />
      ) : (
        <DropDownFieldV2
          id="lead-owner"
          label={t('leadForm.owner')}
          data={ownerOptions}
          selectedValue={lead.ownerUserId}
          onChange={({ value }) => {
            const user = users.find(({ id }) => id === value);
            // The owner's id is held in two fields, which are set together. The name is chosen as
            // in `ownerOptions`, but without the 'User 3' form: it stays empty when the user has
            // no name.
            change({ ownerUserId: value, ownerId: value, ownerName: user?.fullName || user?.userName || '' });
          }}
        />
      )}
      {row(
        'contactPerson',
        t('leadForm.contactPerson'),
        <input {...text('contactPerson', t('leadForm.contactDesc'))} />,
      )}
      {row(
        'purpose',
        t('leadForm.purpose'),
        <textarea rows={3} {...text('purpose', t('leadForm.enterPurpose'))} />,
      )}
      {row('mobile', t('leadForm.mobile'), <input {...text('mobile', t('leadForm.mobileDesc'))} />)}
      {row('email', t('leadForm.email'), <input type="email" {...text('email', t('leadForm.emailDesc'))} />)}
      {row('website', t('leadForm.website'), <input {...text('website', t('leadForm.websiteDesc'))} />)}
      {countries.isReading && !countries.isKnown ? (
        <Waiting label={t('leadForm.country')} />
      ) : (
        <DropDownFieldV2
          id="lead-country"
          label={t('leadForm.country')}
          data={countryOptions}
          selectedValue={lead.countryId}
          onChange={({ value }) => {
            // A state belongs to its country, so another country clears it. Choosing the same one
            // again must not, or the state would be lost without a change.
            if (value !== lead.countryId) change({ countryId: value, stateId: undefined });
          }}
        />
      )}
      {Boolean(lead.countryId) &&
        (states.isReading && !states.isKnown ? (
          <Waiting label={t('leadForm.state')} />
        ) : (
          <DropDownFieldV2
            key={lead.countryId}
            id="lead-state"
            label={t('leadForm.state')}
            data={stateOptions}
            selectedValue={lead.stateId}
            onChange={({ value }) => change({ stateId: value })}
          />
        ))}
      {row('language', t('leadForm.language'), <input {...text('language')} />)}
      {row(
        'address',
        t('leadForm.address'),
        <textarea rows={3} {...text('address', t('leadForm.enterAddress'))} />,
      )}
      <FieldRow label={t('leadForm.nextAction')}>
        <b className="lead-form-fact">{lead.nextAction || NOTHING}</b>
      </FieldRow>
      <FieldRow label={t('leadForm.nextActionDate')}>
        <span className="lead-form-fact">
          <StatusPill
            type={due && due.getTime() > Date.now() ? 'success' : 'danger'}
            label={localDateFormat(due) || NOTHING}
          />
        </span>
      </FieldRow>
      {isConverting && (
        <ConvertLeadDialog lead={lead} onCreated={onClientCreated} onClose={() => setConverting(false)} />
      )}
    </div>
  );
}
