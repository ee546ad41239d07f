/*
 * Edits the company record that the parent has already read and saves it against a fresh copy from
 * the server. useRecordForm holds the values and drafts; the fields read from it and write back
 * into it, and the save button calls its submit. A save runs in a fixed order: read the newest
 * record, lay the edits over it, send it, then read once more so that the form and the session's
 * company data both take what was stored.
 */
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { useMay } from '@/core/access/useMay';
import { replySucceeded } from '@/core/api/replyBodies';
import type { Company } from '@/core/company/company';
import { editCompany } from '@/core/company/companyService';
import { Fields } from '@/core/controls/fields/Fields';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { COUNTRY_AND_STATE } from '@/core/records/together';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { changeCompanyData } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

/**
 * Created once when the module loads, so a remounted form hands the same drafts object to
 * useRecordForm.
 */
const begunCompanies = draftsOf<Company>('companies', { together: [COUNTRY_AND_STATE] });

interface Props {
  company: Company;
  readAgain: () => Promise<Company | undefined>;
}

/**
 * Shared by the read-only check and the save button, so that both ask for the same permission.
 */
const edit = [permissions.edit];
export function CompanyForm({ company, readAgain }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm({
    start: company,
    drafts: begunCompanies,
    // What colleagues have changed since the tab was opened stays.
    change: async (_id, lay) => {
      // The edits are laid over a record read at this moment, not over the one the form started
      // from, which may be old by now.
      const newest = await readAgain();
      // readAgain gives undefined when no record with an id came back; nothing is sent then.
      if (!newest) return notSavedUnread();
      const record = lay(newest);
      // When lay gives no record, that result is passed on and editCompany is not called.
      return record && editCompany(record);
    },
    isSaved: replySucceeded,
    savedText: t('companyDetails.successToast'),
    failedText: 'Failed to update, please try again',
    toastsReasons: true,
    onSaved: async () => {
      // If this second read brings nothing, the form and the session data stay as they are, though
      // the save itself went through.
      const stored = await readAgain();
      if (!stored) return;
      form.reset(stored);
      changeCompanyData(stored);
    },
  });
  const { values, set } = form;
  const { list: countries } = useLookup(lookups.countries);
  // Keyed by the country: another one's states are never on offer.
  const { list: states } = useLookup(statesOf(values.countryId));

  const isReadOnly = !useMay()({ feature: features.Company, permissions: edit });

  return (
    <div inert={form.busy}>
      <Fields isReadOnly={isReadOnly}>
        <RecordField form={form} name="name" label={t('companyDetails.organizationName')} />
        <RecordField form={form} name="registrationNumber" label={t('companyDetails.gstRegNo')} />
        <RecordField form={form} name="email" type="email" label={t('companyDetails.email')} />
        <RecordField form={form} name="phone" label={t('companyDetails.phoneMob')} />
        <RecordField form={form} name="description" label={t('companyDetails.description')} />
        <RecordField
          form={form}
          name="address"
          label={t('companyDetails.address')}
          placeholder="Enter the address"
          rows={4}
        />
        <RecordField form={form} name="countryId" label={t('companyDetails.country')}>
          {(control) => (
            <DropdownV2
              {...control}
              data={asOptions(countries)}
              currentValue={values.countryId}
              onValueChange={({ value }) => {
                // A state belongs to its country, so a change of country clears it: with country 5
                // and state 12, picking 7 sets countryId 7 and stateId undefined. Picking 5 again
                // changes nothing and keeps state 12.
                if (value !== values.countryId) set({ countryId: value, stateId: undefined });
              }}
            />
          )}
        </RecordField>
        <RecordField form={form} name="stateId" label={t('companyDetails.state')}>
          {(control) => (
            <DropdownV2
              {...control}
              data={asOptions(states)}
              currentValue={values.stateId}
              onValueChange={({ value }) => set({ stateId: value })}
            />
          )}
        </RecordField>
      </Fields>
      <div className="company-detail-save">
        <AccessInlineButton
          featureCode={features.Company}
          permission={edit}
          className="button button-primary"
          disabled={form.busy}
          onClick={form.submit}
        >
          {form.busy ? t('common.saving') : t('companyDetails.saveDetails')}
        </AccessInlineButton>
        {form.isChanged && <p>{t('records.unsaved')}</p>}
      </div>
    </div>
  );
}
