/*
 * Edits the seller's details of a billing company: name, GSTIN, state, contacts and address. The
 * form holds just the company's own values; what applies in their absence appears as a placeholder
 * or, for the state, as the label of the empty choice. The PAN is not stored from here but worked
 * out from the GSTIN in effect.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import type { Company } from '@/core/company/company';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { panFromGstin } from '@/core/rules/billingCompany';
import type { SettingsFieldsProps } from './settingsFields';
import { SettingsSection } from './SettingsSection';

interface Props extends SettingsFieldsProps {
  company: Company | undefined;
  isDefault: boolean;
  /** The one in effect. */
  gstin: string;
}

/** What is left empty is taken from the firm's own record, which the fields show as a hint. */
export function SellerSection({ form, change, company, isDefault, gstin, ...section }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // The list follows the form's country, or the firm's if the form has none.
  const states = useLookup(statesOf(form.countryId || company?.countryId)).list;
  const stateId = form.stateId || company?.stateId;
  // Stays undefined while the list lacks the state, for instance before it has loaded; the empty
  // choice then asks the user to select one.
  const inEffect = states.find((state) => state.id === stateId)?.name;

  // Builds the four plain text fields, whose name is at once the key to read, the key of the
  // change and part of the element's id. An absent value is shown as '' so that the input stays
  // controlled.
  const field = (
    name: 'billingName' | 'registrationNumber' | 'phone' | 'email',
    label: string,
    hint?: string,
  ) => (
    <LabelledField
      label={label}
      htmlFor={`${id}${name}`}
      className={name === 'billingName' ? 'is-wide' : name === 'registrationNumber' ? 'is-code' : undefined}
    >
      <InputV2
        id={`${id}${name}`}
        value={form[name] ?? ''}
        placeHolder={hint}
        onChange={({ target }) => change({ [name]: target.value })}
      />
    </LabelledField>
  );

  // The GSTIN is hinted only for the default company, as no other takes over the firm's number.
  // The PAN is characters 3 to 12 of a GSTIN of exactly 15: 27ABCDE1234F1Z5 gives ABCDE1234F, and
  // any other length gives an empty field. The dropdown reports text, so '7' becomes 7, while the
  // empty choice becomes 0 and then null, which gives up the company's own state and lets the
  // firm's apply again.
  return (
    <SettingsSection
      {...section}
      part="details"
      title={t('invoiceSettings.billingDetails')}
      hint={t('invoiceSettings.billingDetailsHint')}
    >
      <div className="settings-fields">
        {field('billingName', t('invoiceSettings.billingName'), company?.name)}
        {field(
          'registrationNumber',
          t('invoiceSettings.gstin'),
          isDefault ? company?.registrationNumber : undefined,
        )}
        <LabelledField label={t('invoiceSettings.pan')} htmlFor={`${id}pan`} className="is-code">
          <input id={`${id}pan`} className="form-control" readOnly value={panFromGstin(gstin)} />
        </LabelledField>
        <LabelledField label={t('invoiceSettings.billingState')} htmlFor={`${id}state`}>
          <BasicDropdownV2
            id={`${id}state`}
            data={[
              { value: '', label: inEffect ?? t('invoiceSettings.selectState') },
              ...states.map((state) => ({ value: state.id, label: state.name })),
            ]}
            currentValue={form.stateId ?? ''}
            onValueChange={({ target }) => change({ stateId: Number(target.value) || null })}
          />
        </LabelledField>
        {field('phone', t('invoiceSettings.billingPhone'), company?.phone)}
        {field('email', t('invoiceSettings.billingEmail'), company?.email)}
        <LabelledField
          label={t('invoiceSettings.billingAddress')}
          htmlFor={`${id}address`}
          className="is-wide"
        >
          <textarea
            id={`${id}address`}
            className="form-control"
            rows={3}
            placeholder={company?.address}
            value={form.address ?? ''}
            onChange={({ target }) => change({ address: target.value })}
          />
        </LabelledField>
      </div>
    </SettingsSection>
  );
}
