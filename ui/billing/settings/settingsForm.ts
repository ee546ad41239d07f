import { emptyBillingCompany } from '@/core/rules/billingCompany';
import type { BillingEntity, SellerDetails } from '@/core/types/billingEntity';

/** What the settings tab edits and sends: the seller's fields are the company's own values, not those in effect. */
export type SettingsForm = Omit<BillingEntity, 'overrides'>;

export const emptySettings: SettingsForm = {
  ...emptyBillingCompany,
  id: 0,
  startingNumber: 0,
};

export const newBillingSettings: SettingsForm = { ...emptySettings, startingNumber: 1 };

export function toForm({ overrides, ...entity }: BillingEntity): SettingsForm {
  const own: SellerDetails = overrides ?? {};
  return {
    ...entity,
    billingName: own.billingName ?? '',
    registrationNumber: own.registrationNumber ?? '',
    address: own.address ?? '',
    stateId: own.stateId ?? null,
    countryId: own.countryId ?? null,
    email: own.email ?? '',
    phone: own.phone ?? '',
  };
}
