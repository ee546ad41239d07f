import { getAllClients, getClientSearch } from '@/core/api/clientService';
import { getStates } from '@/core/api/lookupService';
import { getCompany } from '@/core/company/companyService';
import { recordOf } from '@/core/http/promised';
import { fileNamePart, savePdf } from '@/core/documents/savePdf';
import { INDIA } from '@/core/lookups/lookups';
import { logFailure } from '@/core/log/logFailure';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import { defaultAccount } from '@/core/rules/billingCompany';
import type { BillingEntity } from '@/core/types/billingEntity';
import { getInvoiceLogo, getInvoiceSettings, getSignatureData } from '../settings/invoiceSettingsService';
import { convertLogoToPng } from './convertLogoToPng';
import type { Invoice } from '@/core/types/invoice';
import type { PrintSettings } from './InvoicePrinter';

/** An invoice goes out without its logo rather than not at all. */
async function readLogo(id: number | undefined): Promise<string | undefined> {
  const address = (await getInvoiceLogo(id))?.data?.logoUrl;
  if (!address) return undefined;
  try {
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`The logo was answered with ${reply.status}.`);
    return await convertLogoToPng(await reply.blob());
  } catch (error) {
    logFailure('Logo fetch failed:', error);
    return undefined;
  }
}

/** The billing company with the bank details of the account that the invoice names, else of its default one. */
function withAccount(settings: BillingEntity, bankAccountId: number | null | undefined): PrintSettings {
  const accounts = settings.bankAccounts ?? [];
  const account = accounts.find(({ id }) => id === bankAccountId) ?? defaultAccount(accounts);
  if (!account) return settings;
  const { bankName, bankAccountNumber, bankIFSCCode, bankswiftCode, bankAccountHolder, upiId } = account;
  return {
    ...settings,
    bankName,
    bankAccountNumber,
    bankIFSCCode,
    bankswiftCode,
    bankAccountHolder,
    upiId,
  };
}

/** "33-Tamil Nadu", or nothing when the state isn't known. */
async function readPlace(countryId: number | null | undefined, stateId: number | null | undefined) {
  const states = stateId ? (await getStates(countryId || INDIA))?.data : undefined;
  const state = states?.find(({ id }) => id === stateId);
  return state && [state.code, state.name].filter(Boolean).join('-');
}

/** Lists offer active clients only, and may not have come yet; the print needs the GSTIN all the same. */
async function readClient(id: number): Promise<Client | undefined> {
  const firm = getUserCompanyId();
  const lists = await Promise.all([getAllClients(firm), getClientSearch(firm, true)]);
  return lists.flatMap((reply) => reply?.data ?? []).find((client) => client.id === id);
}

/**
 * Saves the invoice as a PDF. Whose details it carries is read for each print anew, so those of another billing
 * company can't slip in; rejects without them, since the invoice would lack its GSTIN.
 */
export async function printInvoice(invoice: Invoice, clients: readonly Client[]): Promise<void> {
  const id = invoice.invoiceSettingsId ?? undefined;
  const [{ InvoicePrinter }, client, company, settings, signature, logoSrc] = await Promise.all([
    import('./InvoicePrinter'),
    clients.find((one) => one.id === invoice.clientId) ??
      (invoice.clientId ? readClient(invoice.clientId) : undefined),
    recordOf(getCompany()).then((reply) => reply?.data),
    getInvoiceSettings(id).then((reply) => reply?.data),
    getSignatureData(id).then((reply) => reply?.data?.dataUrl),
    readLogo(id),
  ]);
  if (!company || !settings) throw new Error("The seller's details could not be read.");
  const placeOfSupply = await readPlace(company.countryId, invoice.stateId || client?.stateId);
  await savePdf(
    <InvoicePrinter
      invoice={invoice}
      client={client}
      clientName={client?.name || `Client ${invoice.clientId}`}
      companyName={settings.billingName}
      companyAddress={settings.address}
      registrationNumber={settings.registrationNumber || company.registrationNumber}
      companyStateId={settings.stateId || company.stateId}
      placeOfSupply={placeOfSupply}
      companyEmail={settings.email || company.email}
      invoiceSettings={withAccount(settings, invoice.bankAccountId)}
      logoSrc={logoSrc}
      signatureSrc={signature || undefined}
    />,
    `invoice-${fileNamePart(invoice.invoiceNumber)}.pdf`,
  );
}
