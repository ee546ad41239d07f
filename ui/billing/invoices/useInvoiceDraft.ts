import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { replySucceeded } from '@/core/api/replyBodies';
import { formatToDateString, getFinancialYearRange, toLocalDate } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { changeNewest } from '@/core/http/changeNewest';
import { logFailure } from '@/core/log/logFailure';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft, type Lay } from '@/core/records/useDraft';
import { defaultAccount, nextInvoiceNumber } from '@/core/rules/billingCompany';
import { createEmptyItem, withBlankEnd } from '@/core/rules/invoiceLines';
import type { BillingEntity } from '@/core/types/billingEntity';
import type { Invoice } from '@/core/types/invoice';
import { getBillingEntities, getInvoiceSettings } from '../settings/invoiceSettingsService';
import type { InvoiceEditorProps } from './invoiceEditorProps';
import { getInvoiceById, saveInvoice, updateInvoice } from './invoiceService';

const newInvoice = (clientId = 0): Invoice => ({
  id: 0,
  invoiceNumber: '',
  clientId,
  invoiceDate: formatToDateString(new Date()),
  amount: 0,
  tax: 0,
  discount: 0,
  totalAmount: 0,
  paidAmount: 0,
  receivedAmount: 0,
  status: 1,
  address: '',
  stateId: 0,
  invoiceItems: [{ id: 0, ...createEmptyItem(0, 'Item') }],
});

const asSeller = (entity: BillingEntity): Partial<Invoice> => ({
  invoiceSettingsId: entity.id,
  bankAccountId: defaultAccount(entity.bankAccounts)?.id ?? null,
  invoiceNumber: nextInvoiceNumber(entity),
});

type SellerId = Invoice['invoiceSettingsId'];

/** The one that was chosen, unless it was deleted, else the one that is offered. */
const sellerIn = (list: readonly BillingEntity[], ...ids: SellerId[]) =>
  ids.flatMap((id) => list.find((entity) => entity.id === id) ?? [])[0] ??
  list.find((entity) => entity.isDefault) ??
  list[0];

const yearOf = (day?: Date) => getFinancialYearRange(day)[0].getFullYear();

const asEdited = (found: Invoice): Invoice => ({
  ...found,
  invoiceDate: (found.invoiceDate ?? '').split('T')[0]!,
  invoiceItems: withBlankEnd(found.invoiceItems ?? [], found.id),
});

const drafts = draftsOf<Invoice>('invoiceDrafts', {
  // Sums are those of their lines, and an address is that of its client.
  together: [
    ['invoiceItems', 'amount', 'discount', 'tax', 'totalAmount'],
    ['clientId', 'clientName', 'address', 'stateId'],
  ],
  labels: { invoiceItems: 'invoice.invoiceItems' },
});

type Options = Pick<InvoiceEditorProps, 'id' | 'taskId' | 'defaultClientId' | 'defaultBillingEntityId'>;

/** The invoice while it is edited, with the billing companies that it can come from. */
export function useInvoiceDraft({ id, taskId, defaultClientId, defaultBillingEntityId }: Options) {
  const [empty] = useState(() => newInvoice(defaultClientId));
  const asOpened = (found: Invoice) =>
    asEdited(defaultClientId ? { ...found, clientId: defaultClientId } : found);
  const read = useLatestRead(id, async () => {
    const found = (await getInvoiceById(id!))?.data;
    return found && asOpened(found);
  });
  const draft = useDraft(drafts, id ?? (taskId ? `task ${taskId}` : 'new'), id ? read.data : empty);
  const { value: invoice = empty, type, fillIn } = draft;
  const change = useCallback((part: Partial<Invoice>) => type((old) => ({ ...old, ...part })), [type]);

  /** Who issued the invoice being edited: a deleted billing company stands in no list. */
  const issuerId = id ? read.data?.invoiceSettingsId : undefined;
  const { data: issuer } = useLatestRead(
    issuerId,
    async () => (await getInvoiceSettings(issuerId as number))?.data,
  );
  const { data: entities = [], reload: readEntities } = useLatestRead('entities', async () => {
    const found = (await getBillingEntities())?.data;
    const list = found ?? [];
    const settings = list.length > 0 || id ? undefined : (await getInvoiceSettings())?.data;
    // A number typed meanwhile stays, and so do the seller and the account of an invoice that was begun before.
    if (!id)
      fillIn((old) => {
        const entity = sellerIn(list, old.invoiceSettingsId, defaultBillingEntityId);
        const account = entity?.bankAccounts?.find((one) => one.id === old.bankAccountId);
        const offered = entity
          ? asSeller(entity)
          : settings && { invoiceNumber: nextInvoiceNumber(settings) };
        return {
          ...old,
          ...offered,
          ...(account && { bankAccountId: account.id }),
          invoiceNumber: old.invoiceNumber || (offered?.invoiceNumber ?? ''),
        };
      });
    return found;
  });

  const sellerId = invoice.invoiceSettingsId;
  /** The number on its way, for an invoice that is saved meanwhile. */
  const renewal = useRef<Promise<string | undefined>>(undefined);
  /** The next free number of its seller and year; one that was typed stays. */
  const renewNumber = (seller: SellerId | Promise<SellerId> = sellerId) => {
    if (id) return;
    const reading = Promise.resolve(seller).then(async (from) => {
      const reply = await getInvoiceSettings(from ?? undefined, invoice.invoiceDate);
      const invoiceNumber = reply?.data && nextInvoiceNumber(reply.data);
      if (invoiceNumber && renewal.current === reading)
        fillIn((old, start) => (old.invoiceNumber === start.invoiceNumber ? { ...old, invoiceNumber } : old));
      return invoiceNumber;
    });
    renewal.current = reading;
    reading.catch((error) => logFailure('The next number could not be read:', error));
  };
  /** After a refusal: the number may be used up, and the account or the billing company be gone. */
  const offerAnew = () => renewNumber(readEntities().then((list = entities) => sellerIn(list, sellerId)?.id));
  const year = yearOf(toLocalDate(invoice.invoiceDate));
  /** Billing companies propose the number of an invoice of today. */
  const numberedYear = useRef(yearOf());
  const followYear = useEffectEvent(() => renewNumber());
  useEffect(() => {
    if (!sellerId || numberedYear.current === year) return;
    numberedYear.current = year;
    followYear();
  }, [sellerId, year]);

  return {
    ...draft,
    invoice,
    change,
    /** `toBody` gives nothing for an invoice that can't be stored so. */
    store: (toBody: (invoice: Invoice) => Invoice | undefined) => {
      const refused = { data: { success: false } } as Awaited<ReturnType<typeof saveInvoice>>;
      const add = async (entered: Invoice, requestId: string) => {
        // The day may have been typed last, and the number of its year still be on its way.
        const renewed = await renewal.current;
        const isTyped = entered.invoiceNumber !== draft.stored?.invoiceNumber;
        const body = toBody({ ...entered, ...(renewed && !isTyped && { invoiceNumber: renewed }) });
        return body ? saveInvoice(body, requestId) : refused;
      };
      const edit = (invoiceId: number, lay: Lay<Invoice>) =>
        changeNewest<Invoice, ApiEnvelope<Invoice>>(`Invoice/${invoiceId}`, {
          read: () => getInvoiceById(invoiceId),
          merge: (found) => lay(asOpened(found)),
          send: async (laid) => {
            const body = toBody(laid);
            return body ? updateInvoice(invoiceId, body) : refused;
          },
        });
      return draft.save({ add, change: edit }, replySucceeded);
    },
    offerAnew,
    entities: issuer && !entities.some((one) => one.id === issuer.id) ? [...entities, issuer] : entities,
    entity: sellerId
      ? [issuer, ...entities].find((one) => one?.id === sellerId)
      : entities.find((one) => one.isDefault),
    chooseEntity: (entityId: number) => {
      const entity = entities.find((one) => one.id === entityId);
      if (!entity) return;
      const { invoiceNumber, ...seller } = asSeller(entity);
      change(seller);
      fillIn((old) => ({ ...old, invoiceNumber: invoiceNumber ?? '' }));
      renewNumber(entityId);
    },
    isRead: draft.value !== undefined,
    failed: read.failed,
    readInvoice: read.reload,
  };
}
