/*
 * Turns billing companies into the entries offered in the selector, filling gaps in name and email
 * from the firm's record and then from the login. The list is never empty, and a company being
 * added stands at its end; the settings screen relies on both.
 */
import type { TFunction } from 'i18next';
import type { Company } from '@/core/company/company';
import { firstInitials } from '@/core/format/names';
import { getUserCompanyEmail, getUserCompanyName } from '@/core/session/loginStore';
import type { BillingEntity } from '@/core/types/billingEntity';

/** A billing company as it is offered for choice. */
export interface CompanyEntry {
  /**
   * 0 for an entry that is not saved, be it the firm itself or the company being added.
   */
  id: number;
  name: string;
  /** One line under the name. */
  meta: string;
  initials: string;
  isDefault: boolean;
}

/**
 * The GSTIN wins over the email, and with neither the line is empty.
 */
const metaOf = (t: TFunction, gstin: string | null | undefined, email: string | null | undefined) =>
  gstin ? `${t('invoiceSettings.gstin')} ${gstin}` : email || '';

export function toBillingCompany(
  t: TFunction,
  entity: BillingEntity,
  company: Company | undefined,
): CompanyEntry {
  const name = entity.billingName || company?.name || getUserCompanyName() || '';
  const email = entity.email || company?.email || getUserCompanyEmail();
  return {
    id: entity.id,
    name,
    meta: metaOf(t, entity.registrationNumber, email),
    initials: firstInitials(name),
    isDefault: Boolean(entity.isDefault),
  };
}

/** The saved companies, or the firm itself while there is none, and the one being added. */
export function companyEntries(
  t: TFunction,
  entities: readonly BillingEntity[],
  company: Company | undefined,
  isAdding: boolean,
): CompanyEntry[] {
  const entries = entities.map((entity) => toBillingCompany(t, entity, company));
  if (!entries.length) {
    // Has no name or email, so `toBillingCompany` takes both from the firm.
    const profile = { id: 0, isDefault: true, registrationNumber: company?.registrationNumber };
    entries.push(toBillingCompany(t, profile, company));
  }
  const name = t('invoiceSettings.newBillingCompanyUnsaved');
  return isAdding ? [...entries, { id: 0, name, meta: '', initials: '+', isDefault: false }] : entries;
}
