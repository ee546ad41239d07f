/*
 * Keeps the billing companies of a firm, which appear as the seller on its invoices. Stored rows
 * hold just what was entered for each billing company; shown fills the blanks from the firm
 * whenever one is sent out. Reading also reaches deleted billing companies, so that invoices
 * issued under them still print. Changes to the settings go on to the invoice numbering, and a
 * deletion first settles which bank account the invoices print.
 */
import { admins, everybody, may, sees } from '../access/access';
import type { BillingEntity, SellerDetails } from '@/core/types/billingEntity';
import { nextInvoiceNumber } from '@/core/rules/billingCompany';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { readDay } from '../http/days';
import { done, notFound, refuse } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { idOrNull, num, text } from '../http/values';
import { settleAccounts } from './bankAccounts';
import { sellerStateOf } from './gst/sellers';
import { beginAt, countOn, numberingOn } from './numbering';
import type { BillingEntityRow } from './records';

const TEXTS = [
  'invoiceNoPrefix',
  'invoiceNoPostfix',
  'terms',
  'bankName',
  'bankAccountNumber',
  'bankIFSCCode',
  'bankswiftCode',
  'bankAccountHolder',
  'billingName',
  'registrationNumber',
  'address',
  'email',
  'phone',
] as const;
/**
 * That is 5,242,880 bytes; a picture of exactly this size is still accepted.
 */
const MAX_LOGO_BYTES = 5 * 1024 * 1024;

const entitiesOf = (call: Call) => call.tables.billingEntities.of(call.companyId);

/** The billing company that a request names, or the default one; invoices print that of a deleted one too. */
function asked(call: Call): BillingEntityRow {
  const id = call.queryId();
  if (!id) return entitiesOf(call).find(({ isDefault }) => isDefault) ?? notFound();
  // This lookup also finds deleted rows and is not limited to the firm, so the company is compared
  // afterwards. A row of another firm is answered just like one that does not exist.
  const row = call.tables.billingEntities.recall(id);
  return row?.companyId === call.companyId ? row : notFound();
}

/**
 * Builds the answer from two layers: a value of the billing company's own comes first, and the
 * firm's fills in for an empty one. The own values also go out unmixed under overrides, which is
 * how a reader can tell an entered address from a borrowed one.
 */
function shown(call: Call, row: BillingEntityRow): BillingEntity {
  const { companyId: _, logoId, signatureId, ...entity } = row;
  const { company, tables } = call;
  const own: SellerDetails = {
    billingName: row.billingName,
    registrationNumber: row.registrationNumber,
    address: row.address,
    stateId: row.stateId,
    countryId: row.countryId,
    email: row.email,
    phone: row.phone,
    logoUrl: logoId ? call.fileUrl(logoId, 'logo') : null,
  };
  return {
    ...entity,
    billingName: own.billingName || company.name,
    // Another company's tax number would make the invoice a false one.
    registrationNumber: own.registrationNumber || (row.isDefault ? (company.registrationNumber ?? '') : ''),
    address: own.address || company.address,
    stateId: sellerStateOf(row, company) ?? null,
    countryId: own.countryId || (company.countryId ?? null),
    email: own.email || company.email,
    phone: own.phone || (company.phone ?? ''),
    logoUrl: own.logoUrl || (company.logoId ? call.fileUrl(company.logoId, 'logo') : null),
    signatureUrl: signatureId ? call.fileUrl(signatureId, 'signature') : null,
    overrides: own,
    bankAccounts: tables.bankAccounts.of(row.id),
  };
}

/**
 * Reads the complete set of settings, so saving replaces all of them and not just the fields that
 * were sent. The starting number becomes a whole number of at least 0: 12.7 gives 12 and -3 gives
 * 0.
 */
const readSettings = ({ body }: Call) => ({
  ...(Object.fromEntries(TEXTS.map((field) => [field, text(body[field])])) as Record<
    (typeof TEXTS)[number],
    string
  >),
  startingNumber: Math.max(0, Math.trunc(num(body.startingNumber))),
  stateId: idOrNull(body.stateId),
  countryId: idOrNull(body.countryId),
});

function add(call: Call) {
  const row = call.tables.billingEntities.add({
    ...readSettings(call),
    companyId: call.companyId,
    isDefault: false,
  });
  countOn(call, row.id);
  return done(shown(call, row));
}

function save(call: Call) {
  const id = num(call.body.id);
  // A form that was never read has no id; it must not take the place of the stored settings.
  if (!id) refuse('Please open the settings again.');
  const row = call.own(call.tables.billingEntities, id);
  // Must be worked out before the update. The same row is read again afterwards and then shows the
  // new settings; an unchanged next number leads to countOn, a changed one to beginAt.
  const next = nextInvoiceNumber(row);
  call.tables.billingEntities.update(id, readSettings(call));
  if (nextInvoiceNumber(row) === next) countOn(call, id);
  else beginAt(call, row);
  return done(shown(call, row));
}

function remove(call: Call) {
  const row = call.own(call.tables.billingEntities, call.id());
  // Requests without an id and invoices that name no billing company both fall back to the default
  // one, so it has to stay.
  if (row.isDefault) refuse('The default billing company cannot be deleted.');
  // Comes before the deletion, which takes the bank accounts along; afterwards there would be no
  // default account left to write into the invoices.
  settleAccounts(call, row.id);
  deleteRecord(call, 'billingEntities', row.id);
  return done();
}

/** Stores the uploaded picture in place of the former one and gives its address. */
async function savePicture(call: Call, row: BillingEntityRow, field: 'logoId' | 'signatureId') {
  const { file } = call;
  if (!/^image\/(png|jpeg)$/.test(file.type)) refuse('Please choose a PNG or JPEG image.');
  if (file.bytes.length > MAX_LOGO_BYTES) refuse('The image may have up to 5 MB.');
  // Kept aside before the update puts the new id in its place. The former file is removed last, so
  // if storing the new one fails, the row still points to a picture that exists.
  const old = row[field];
  const fileId = await call.store(file);
  call.tables.billingEntities.update(row.id, { [field]: fileId });
  if (old) call.services.files.remove(old);
  // Turns logoId into logo and signatureId into signature, the same labels that shown uses.
  return call.fileUrl(fileId, field.replace('Id', ''));
}

/**
 * Gives the picture itself as a data URL. The answer is empty both when no signature is set and
 * when its file cannot be read.
 */
async function signatureData(call: Call) {
  const fileId = asked(call).signatureId;
  if (!fileId) return { dataUrl: '' };
  const file = await call.services.files.read(fileId);
  return { dataUrl: file ? `data:${file.type};base64,${file.bytes.toString('base64')}` : '' };
}

/** Every invoice names the seller. */
const readSeller = sees(['InvoiceSettings', 'Invoice', 'TaskPayments'], everybody);

export const billingEntityRoutes: Route[] = [
  get('invoiceSettings', readSeller, (call) => {
    const row = asked(call);
    const entity = shown(call, row);
    // Deleted accounts are added to the list, because an older invoice may still name one of them.
    const deleted = call.tables.bankAccounts.deletedOf(row.id);
    // With an invoice date, the numbering of that day is laid over the current settings; without
    // one the settings stay as they are.
    const day = readDay(call.query('invoiceDate'));
    return {
      ...entity,
      ...(day && numberingOn(call, row, day)),
      bankAccounts: [...(entity.bankAccounts ?? []), ...deleted],
    };
  }),
  post('invoiceSettings', may('InvoiceSettings', 'Edit', admins), save),
  get('invoiceSettings/entities', readSeller, (call) => entitiesOf(call).map((row) => shown(call, row))),
  post('invoiceSettings/entities', may('InvoiceSettings', ['Create', 'Edit'], admins), add),
  del('invoiceSettings/{id}', may('InvoiceSettings', ['Edit', 'Delete'], admins), remove),
  get('invoiceSettings/logo', readSeller, (call) => {
    const fileId = asked(call).logoId ?? call.company.logoId;
    return { logoUrl: fileId ? call.fileUrl(fileId, 'logo') : '' };
  }),
  post('invoiceSettings/{id}/logo', may('InvoiceSettings', 'Edit', admins), async (call) => {
    const row = call.own(call.tables.billingEntities, call.id());
    return done(undefined, { logoUrl: await savePicture(call, row, 'logoId') });
  }),
  post('invoiceSettings/signature', may('InvoiceSettings', 'Edit', admins), async (call) => {
    // Without an id in the query, the signature goes to the default billing company.
    const row = call.own(call.tables.billingEntities, asked(call).id);
    return done(undefined, { signatureUrl: await savePicture(call, row, 'signatureId') });
  }),
  get('invoiceSettings/signature/data', readSeller, signatureData),
];
