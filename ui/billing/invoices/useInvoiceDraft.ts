import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { formatToDateString, getFinancialYearRange, toLocalDate } from '@/core/format/dates';
import { logFailure } from '@/core/log/logFailure';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { isSameRecord } from '@/core/records/isSameRecord';
import { isTheirs } from '@/core/records/isTheirs';
import { begunForms, useBegunForm, useToldOfChangesBack } from '@/core/records/useBegunForm';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import { withChanges, withStored } from '@/core/records/withChanges';
import { defaultAccount, nextInvoiceNumber } from '@/core/rules/billingCompany';
import type { BillingEntity } from '@/core/types/billingEntity';
import { getBillingEntities, getInvoiceSettings } from '../settings/invoiceSettingsService';
import type { Invoice } from '@/core/types/invoice';
import type { InvoiceEditorProps } from './invoiceEditorProps';
import { createEmptyItem, hasName, withBlankEnd } from '@/core/rules/invoiceLines';
import { getInvoiceById, invoiceUnread, saveInvoice, updateInvoice } from './invoiceService';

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

const asEdited = (found: Invoice): Invoice => ({
  ...found,
  invoiceDate: (found.invoiceDate ?? '').split('T')[0]!,
  invoiceItems: withBlankEnd(found.invoiceItems ?? [], found.id),
});

/** Sums are those of their lines, and an address is that of its client. */
const FIGURES = [
  ['invoiceItems', 'amount', 'discount', 'tax', 'totalAmount'],
  ['clientId', 'clientName', 'address', 'stateId'],
] as const;

/** What is typed in them; a server adds fields of its own, and has them in another order. */
const linesOf = ({ invoiceItems }: Invoice) => ({
  lines: invoiceItems
    .filter(hasName)
    .map(({ item, hsnCode, qty, amount, discount, taxPercentage, totalAmount }) =>
      [item.trim(), hsnCode, qty, amount, discount, taxPercentage, totalAmount].join(),
    )
    .join('\n'),
});

type Options = Pick<InvoiceEditorProps, 'id' | 'taskId' | 'defaultClientId' | 'defaultBillingEntityId'>;

const begunInvoices = begunForms<Invoice>('invoices');

/** The invoice while it is edited, with the billing companies that it can come from. */
export function useInvoiceDraft({ id, taskId, defaultClientId, defaultBillingEntityId }: Options) {
  const { t } = useTranslation();
  const begun = useBegunForm(begunInvoices, id, taskId ? `task ${taskId}` : undefined);
  const [start] = useState(() => begun.over(newInvoice(defaultClientId)));
  const [invoice, setInvoice] = useState(start.form);
  /** As it was before anything was typed. */
  const [opened, setOpened] = useState(start.opened);
  const [{ isBack, isOverTheirs }, setBack] = useState({ isBack: !id && start.isBack, isOverTheirs: false });
  useToldOfChangesBack({ isBack, isOverTheirs });
  const [entities, setEntities] = useState<BillingEntity[]>([]);
  /** Who issued the invoice being edited: a deleted billing company stands in no list. */
  const [issuer, setIssuer] = useState<BillingEntity>();
  const [failed, setFailed] = useState(false);
  const isOpen = useRef(true);
  /** The number that was proposed last: another one was typed. */
  const offered = useRef('');
  const newestOffer = useRef(0);
  const renewal = useRef<Promise<void>>(undefined);
  const change = useCallback((part: Partial<Invoice>) => setInvoice((old) => ({ ...old, ...part })), []);

  const readInvoice = useCallback(async () => {
    if (!id) return;
    setFailed(false);
    const found = (await getInvoiceById(id).catch((error) => logFailure('Invoice read failed:', error)))
      ?.data;
    if (!isOpen.current) return;
    if (!found) return setFailed(true);
    const read = begun.over(asEdited(found));
    setOpened(read.opened);
    setInvoice(defaultClientId ? { ...read.form, clientId: defaultClientId } : read.form);
    setBack({ isBack: read.isBack, isOverTheirs: read.isOverTheirs ?? false });
    const settings = found.invoiceSettingsId && (await getInvoiceSettings(found.invoiceSettingsId))?.data;
    if (isOpen.current && settings) setIssuer(settings);
  }, [id, defaultClientId, begun]);

  const readEntities = useCallback(async () => {
    const list = (await getBillingEntities())?.data ?? [];
    const chosen =
      list.find((entity) => entity.id === defaultBillingEntityId) ??
      list.find((entity) => entity.isDefault) ??
      list[0];
    const settings = chosen || id ? undefined : (await getInvoiceSettings())?.data;
    if (!isOpen.current) return;
    setEntities(list);
    if (id) return;
    const proposed = chosen ? asSeller(chosen) : settings && { invoiceNumber: nextInvoiceNumber(settings) };
    offered.current = proposed?.invoiceNumber ?? '';
    setOpened((old) => ({ ...old, ...proposed }));
    // A number typed meanwhile stays, and so does the seller of an invoice that was begun before.
    setInvoice((old) => ({
      ...old,
      invoiceSettingsId: old.invoiceSettingsId ?? proposed?.invoiceSettingsId,
      bankAccountId: old.bankAccountId ?? proposed?.bankAccountId,
      invoiceNumber: old.invoiceNumber || (proposed?.invoiceNumber ?? ''),
    }));
  }, [id, defaultBillingEntityId]);

  useEffect(() => {
    isOpen.current = true;
    void readInvoice();
    readEntities().catch((error) => logFailure('Billing companies could not be read:', error));
    return () => {
      isOpen.current = false;
    };
  }, [readInvoice, readEntities]);

  /** Perhaps stored, though no answer came. */
  const sent = useRef<Invoice[]>([]);
  /**
   * The invoice to be saved, with what colleagues have changed in it since it was opened. Nothing when the user, who
   * has been told why, has to look.
   */
  const withNewest = async (): Promise<Invoice | undefined> => {
    if (!id) {
      // The day may have been typed last, and the number of its year still be on its way.
      await renewal.current;
      const isOffered = invoice.invoiceNumber === opened.invoiceNumber;
      return isOffered ? { ...invoice, invoiceNumber: offered.current } : invoice;
    }
    const found = (await getInvoiceById(id))?.data;
    if (!found) return void showErrorMessages((await invoiceUnread(id)).data.errorMessage);
    const newest = asEdited(found);
    const from = withStored(opened, newest, invoice, ...sent.current);
    const merged = withChanges(newest, invoice, from, FIGURES);
    setOpened(newest);
    setInvoice(merged);
    const [here, before, there] = [invoice, from, newest].map(linesOf) as [object, object, object];
    if (!isTheirs('lines', here, before) || !isTheirs('lines', there, before, here)) {
      sent.current = [...sent.current, merged];
      return merged;
    }
    warnOfChangedMeanwhile([t('invoice.invoiceItems')]);
    return undefined;
  };

  const sellerId = invoice.invoiceSettingsId;
  /** The next free number of its seller and year; one that was typed stays. */
  const readNumber = async (seller = sellerId) => {
    if (id) return;
    const turn = ++newestOffer.current;
    const newest = (await getInvoiceSettings(seller ?? undefined, invoice.invoiceDate))?.data;
    if (!newest || turn !== newestOffer.current) return;
    const former = offered.current;
    const invoiceNumber = nextInvoiceNumber(newest);
    offered.current = invoiceNumber;
    setOpened((old) => ({ ...old, invoiceNumber }));
    setInvoice((old) => (old.invoiceNumber === former ? { ...old, invoiceNumber } : old));
  };
  const renewNumber = (seller?: number) => {
    renewal.current = readNumber(seller);
  };
  const year = getFinancialYearRange(toLocalDate(invoice.invoiceDate))[0].getFullYear();
  const numberedYear = useRef(year);
  const followYear = useEffectEvent(() => renewNumber());
  useEffect(() => {
    if (numberedYear.current === year) return;
    numberedYear.current = year;
    followYear();
  }, [year]);
  useEffect(() => {
    // The number that was just proposed is that of the usual seller and this year.
    if (isBack && entities.length > 0) followYear();
  }, [isBack, entities]);

  const isRead = !id || invoice.id === id;
  useEffect(() => {
    if (isRead) begun.keep(invoice, opened, FIGURES);
  });
  return {
    invoice,
    setInvoice,
    change,
    isChanged: !isSameRecord(invoice, opened),
    withNewest,
    store: (sent: Invoice) =>
      begun.send(() => (id ? updateInvoice(id, sent) : saveInvoice(sent)), replySucceeded),
    renewNumber,
    entities: issuer && !entities.some((one) => one.id === issuer.id) ? [...entities, issuer] : entities,
    entity: sellerId
      ? [issuer, ...entities].find((one) => one?.id === sellerId)
      : entities.find((one) => one.isDefault),
    chooseEntity: (entityId: number) => {
      const entity = entities.find((one) => one.id === entityId);
      if (!entity) return;
      const invoiceNumber = nextInvoiceNumber(entity);
      change(asSeller(entity));
      offered.current = invoiceNumber;
      setOpened((old) => ({ ...old, invoiceNumber }));
      renewNumber(entityId);
    },
    isRead,
    failed,
    readInvoice,
  };
}
