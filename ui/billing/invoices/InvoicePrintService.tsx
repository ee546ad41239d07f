/*
 * Offers a print button for an invoice that the caller already holds. The function given to print
 * resolves to the prop itself, with no read by id before it, and a spinner shows while printing
 * runs.
 */
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { Client } from '@/core/types/client';
import type { Invoice } from '@/core/types/invoice';
import { PrintButton } from './PrintButton';
import { useInvoicePrinting } from './useInvoicePrinting';

interface Props {
  invoice: Invoice;
  clients: readonly Client[];
}

/** Prints the invoice in its present state, unsaved changes included. */
export function InvoicePrintService({ invoice, clients }: Props) {
  const { print, isPrinting } = useInvoicePrinting(clients);
  return (
    <>
      <PrintButton onClick={() => print(async () => invoice)} />
      {isPrinting && <LoadingSpinner />}
    </>
  );
}
