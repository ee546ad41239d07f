/*
 * Draws the fields for the details of a lead and passes each change to the form object, which
 * holds the values and saves them; nothing is kept here. Text waits for a pause or for the field
 * to be left, while a chosen country, state or tag is sent at once by the form. The text fields
 * are described as data and drawn by one function, the choices are written out because each has
 * its own source of options.
 */
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { TextField } from '@/core/controls/fields/TextField';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { leadTags } from '@/leads/leadService';
import type { DetailField, useLeadDetails } from './useLeadDetails';

/**
 * One text field as data. What is not taken out by name in drawText, the type and the length, goes
 * to the input as it is.
 */
interface TextEntry {
  /**
   * Also the key into the details and the end of the element's id: "mobile" gives
   * "lead-call-mobile".
   */
  field: DetailField;
  labelKey: TextKey;
  type?: 'tel' | 'email';
  maxLength: number;
}

/**
 * Drawn in this order. The name is the one field here that may not be left empty.
 */
const contactFields: TextEntry[] = [
  { field: 'name', labelKey: 'leadCalls.columns.companyName', maxLength: 255 },
  { field: 'mobile', labelKey: 'leadCalls.columns.phoneNumber', type: 'tel', maxLength: 20 },
  { field: 'contactPerson', labelKey: 'leadCalls.drawer.contactPerson', maxLength: 255 },
  { field: 'email', labelKey: 'leadCalls.drawer.email', type: 'email', maxLength: 255 },
];
/**
 * Stands apart from the list because it is drawn after the country and the state.
 */
const languageField: TextEntry = {
  field: 'language',
  labelKey: 'leadCalls.drawer.language',
  maxLength: 100,
};

export function LeadDetailsForm({ form }: { form: ReturnType<typeof useLeadDetails> }) {
  const { t } = useTranslation();
  // The values come from the form, not from the row, so a row that arrives after a save doesn't
  // replace what is being typed.
  const { details } = form;
  const countries = useLookup(lookups.countries);
  // Follows the chosen country. Without one the state can't be chosen either, as its dropdown is
  // disabled.
  const states = useLookup(statesOf(details.countryId));
  const tags = useLookup(leadTags);

  // Used for the list and for the single field alike. Leaving a field flushes the form, so that
  // the last letters don't wait for the delay to pass.
  const drawText = ({ field, labelKey, ...input }: TextEntry) => {
    // While the name is blank the field is marked and the message stands below it; the form holds
    // back the blank name meanwhile.
    const isMissing = field === 'name' && form.isNameMissing;
    return (
      <TextField
        key={field}
        id={`lead-call-${field}`}
        label={t(labelKey)}
        {...input}
        autoComplete="off"
        className={isMissing ? 'is-invalid' : ''}
        aria-invalid={isMissing}
        value={details[field]}
        onChange={(event) => form.setText(field, event.target.value)}
        onBlur={form.flush}
      >
        {isMissing && (
          <p className="lead-call-missing" role="alert">
            {t('leadCalls.errors.NameRequired')}
          </p>
        )}
      </TextField>
    );
  };

  return (
    <div className="lead-call-details">
      {contactFields.map(drawText)}
      <FieldRow label={t('leadCalls.drawer.country')} htmlFor="lead-call-country">
        <DropdownV2
          id="lead-call-country"
          data={asOptions(countries.list)}
          currentValue={details.countryId}
          onValueChange={({ value }) => form.setCountry(value)}
        />
      </FieldRow>
      <FieldRow label={t('leadCalls.drawer.state')} htmlFor="lead-call-state">
        <DropdownV2
          id="lead-call-state"
          data={asOptions(states.list)}
          currentValue={details.stateId}
          disabled={!details.countryId}
          onValueChange={({ value }) => form.setState(value)}
        />
      </FieldRow>
      {drawText(languageField)}
      <FieldRow label={t('leadCalls.columns.category')} htmlFor="lead-call-tags">
        <SheetMultiSelect
          look="field"
          inputId="lead-call-tags"
          options={asOptions(tags.list)}
          values={details.tagIds}
          placeholder={t('leadCalls.drawer.selectCategory')}
          emptyText={t('leadCalls.drawer.noCategories')}
          onChange={form.setTags}
        />
      </FieldRow>
    </div>
  );
}
