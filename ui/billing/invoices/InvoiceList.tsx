/*
 * Lists the invoices of a period, narrowed on request to one billing company, and opens, deletes
 * and prints them. The period is turned into two day strings that key the read, so a new period
 * leads to new rows, while the company filter works on the rows already read. Row buttons reach
 * the grid through RowActionsContext instead of the column definitions. After a deletion, and when
 * the form closes, invoices, billing companies and clients are read again together. A failed read
 * takes the grid's place only while there is no data to show.
 */
import { endOfDay, max, min } from 'date-fns';
import { useEffect, useMemo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { wasAccepted } from '@/core/api/replyBodies';
import { AccessButton, AccessDeleteIconButton } from '@/core/access/accessButtons';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { ActionLegend } from '@/core/controls/display/ActionLegend';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { SelectBase } from '@/core/controls/selects/SelectBase';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { formatToDateString, getFinancialYearRange, toLocalDate } from '@/core/format/dates';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup, useLookup } from '@/core/lookups/useLookup';
import { RecordHead } from '@/core/records/RecordHead';
import { RowActionsContext } from '@/core/records/rowActions';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { getBillingEntities } from '../settings/invoiceSettingsService';
import type { Invoice } from '@/core/types/invoice';
import { entityOf, invoiceColumns } from './invoiceColumns';
import { InvoiceContainer } from './InvoiceContainer';
import { deleteInvoice, getInvoice, getInvoiceById } from './invoiceService';
import { PrintButton } from './PrintButton';
import { useInvoicePrinting } from './useInvoicePrinting';
import './InvoiceList.css';

/**
 * Stands for no filter. Being falsy, it also turns into undefined where the form is given its
 * default billing company, so a new invoice gets no preset company while the list shows them all.
 */
const ALL = 0;
/**
 * Made once outside the component, so that the access buttons get the same arrays at every render.
 */
const creation = [permissions.create];
const deletion = [permissions.delete];

interface Props {
  /** Without a card of its own, for a page that has one. */
  embedded?: boolean;
}

/** The firm's own tax invoices of a period. */
export function InvoiceList({ embedded = false }: Props) {
  const { t } = useTranslation();
  const [period, setPeriod] = usePeriodFromToday(getFinancialYearRange);
  // Holds what the user picked, even if that company has gone since. The rest of the component
  // uses entityId, which is checked against the present list.
  const [chosenEntityId, setEntityId] = useState(ALL);
  // Undefined means that no form is open, an empty object opens one for a new invoice, and an
  // object with an id opens that invoice.
  const [edited, setEdited] = useState<{ id?: number }>();

  // Mapping a pair gives a plain string array, so the cast restores the fixed length of two.
  const [from, to] = period.map((day) => formatToDateString(day)) as [string, string];
  const invoices = useLatestRead(`${from} ${to}`, async () => (await getInvoice(from, to))?.data);
  // The form gets undefined until the clients are known, which lets it tell a list still to come
  // from one that is really empty.
  const { list: clients, isKnown: hasClients } = useLookup(lookups.clients);
  const entitiesRead = useLatestRead('billingEntities', async () => (await getBillingEntities())?.data, {
    isKept: true,
  });
  const { print, isPrinting } = useInvoicePrinting(clients);
  const { run } = useOneAtATime();

  const { data, failed, loading, reload } = invoices;
  // Sits in an effect so that a failure raises its toast when failed changes, not at every render
  // that follows.
  useEffect(() => {
    if (failed) showErrorToast(t('invoices.fetchErrorToast'));
  }, [failed, t]);

  // Without the memo, the fallback would be a new empty array at every render while nothing is
  // read, and the columns and rows below would be worked out anew each time.
  const entities = useMemo(() => entitiesRead.data ?? [], [entitiesRead.data]);
  // One that a colleague has deleted stands in the filter no more.
  const entityId = entities.some(({ id }) => id === chosenEntityId) ? chosenEntityId : ALL;
  const columns = useMemo(() => invoiceColumns(t, clients, entities), [t, clients, entities]);
  // Data that has not arrived stays undefined through the filter, so a missing list is not
  // mistaken for an empty one.
  const rows = useMemo(
    () => (entityId === ALL ? data : data?.filter((invoice) => entityOf(entities, invoice)?.id === entityId)),
    [data, entities, entityId],
  );

  const entityChoices = [
    { value: ALL, label: t('invoices.allBillingCompanies') },
    ...entities.map(({ id, billingName }) => ({ value: id, label: billingName ?? '' })),
  ];

  // Starts the three reads side by side and waits for none of them; void marks the promises as
  // left alone on purpose.
  const readAll = () => {
    void reload();
    void entitiesRead.reload();
    void refreshLookup(lookups.clients);
  };

  // Asks, deletes, then reports, all inside one run under the invoice's id. The list is read again
  // only after an accepted reply; a refused or failed deletion leaves the rows as they are.
  const onDelete = (invoice: Invoice) =>
    void run(async () => {
      const isSure = await confirmDialog({
        title: t('invoices.deleteTitle'),
        text: invoice.invoiceNumber,
        icon: 'warning',
        confirmText: 'Delete',
        danger: true,
      });
      if (!isSure) return;
      try {
        const reply = await deleteInvoice(invoice.id);
        // A refusal can come as an ordinary reply as well as an exception. The reply's own reasons
        // are shown here, with a general text as the fallback, while thrown errors go to the catch
        // below.
        if (!wasAccepted(reply)) {
          const reasons = reply?.data?.message || reply?.data?.errorMessage;
          return showErrorMessages(reasons, t('invoices.deleteErrorToast'));
        }
        showSuccessToast(t('invoices.deleteSuccessToast'));
        readAll();
      } catch (error) {
        logFailure('Invoice deletion failed:', error);
        showErrorToast(t('invoices.errorErrorToast'));
      }
    }, invoice.id);

  /** One that is dated into another year than the list's would seem to be lost. */
  const showDay = (day: string) => {
    // Widens the period just enough to take in the day and never narrows it. With 1 April 2024 to
    // 31 March 2025 on show, an invoice of 10 April 2025 moves the end to the close of 10 April
    // and keeps the start. A day that gives no date changes nothing.
    const date = toLocalDate(day);
    if (date && (date < period[0] || date > period[1]))
      setPeriod([min([date, period[0]]), max([endOfDay(date), period[1]])]);
  };

  /** The list's own rows lack their lines: without them nothing is printed. */
  const readForPrint = async ({ id }: Invoice) => {
    // Reads the full invoice by its id. If it comes without lines, the user gets a toast and the
    // caller gets undefined in place of an invoice.
    const invoice = (await getInvoiceById(id))?.data;
    if (!invoice?.invoiceItems?.length) showErrorToast(t('invoiceContainer.loadInvoiceErrorToast'));
    return invoice?.invoiceItems?.length ? invoice : undefined;
  };

  // Called for a single row. It closes over this component's state setters and printing, which is
  // why it travels by context: the memoized columns need not change with it.
  const actions = (invoice: Invoice): ReactNode => (
    <>
      <EditIconButton title={t('buttons.viewInvoice')} onClick={() => setEdited({ id: invoice.id })} />
      <AccessDeleteIconButton
        featureCode={features.Invoice}
        permission={deletion}
        title={t('buttons.deleteInvoice')}
        onClick={() => onDelete(invoice)}
      />
      <PrintButton onClick={() => print(() => readForPrint(invoice))} />
    </>
  );

  return (
    <section className={embedded ? undefined : 'card invoice-list-card'}>
      <RecordHead title={t('invoices.invoice')} description="Invoice in the system">
        {entities.length > 1 && (
          <SelectBase
            ariaLabel={t('invoices.billingCompany')}
            options={entityChoices}
            value={entityChoices.find(({ value }) => value === entityId)}
            onChange={(choice) => setEntityId(choice?.value ?? ALL)}
          />
        )}
        <DatePeriodSelector
          dateRange={period}
          cleanable={false}
          onDateChange={(range) => range && setPeriod(range)}
        />
        <AccessButton
          featureCode={features.Invoice}
          permission={creation}
          label={t('invoices.createInvoice')}
          onClick={() => setEdited({})}
        />
      </RecordHead>
      {failed && !data ? (
        <ReadFailed isCard text={t('invoices.fetchErrorToast')} retry={() => void reload()} />
      ) : (
        <RowActionsContext value={actions as (record: unknown) => ReactNode}>
          <DataGrid
            rowData={loading && !data ? undefined : rows}
            columnDefs={columns}
            floatingFilter
            onShowAll={entityId === ALL ? undefined : () => setEntityId(ALL)}
            emptyText={data?.length === 0 && t('records.noInvoices')}
          />
          {data?.length !== 0 && (
            <ActionLegend
              icons={[
                { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
                { ...legendIcons.delete, label: t('actionLegend.delete') },
                { ...legendIcons.print, label: t('actionLegend.print') },
              ]}
            />
          )}
        </RowActionsContext>
      )}
      {isPrinting && <LoadingSpinner variant="screen" />}
      {edited && (
        <InvoiceContainer
          id={edited.id}
          clients={hasClients ? clients : undefined}
          defaultBillingEntityId={entityId || undefined}
          onStored={showDay}
          onClose={() => {
            // Takes the form away first, then reads again whatever the reason for closing, so the
            // list also picks up clients or companies changed in the meantime.
            setEdited(undefined);
            readAll();
          }}
        />
      )}
    </section>
  );
}
