/*
 * Runs the given read, then loads the printing code on demand and hands it the invoice with the
 * clients, all as one task whose busy flag comes back as isPrinting.
 */
import { alertDialog } from '@/core/feedback/dialogs';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import type { Client } from '@/core/types/client';
import type { Invoice } from '@/core/types/invoice';

/** Prints one invoice at a time and tells when that fails; `read` may fetch it first. */
export function useInvoicePrinting(clients: readonly Client[]) {
  const { busy, run } = useOneAtATime();
  const print = (read: () => Promise<Invoice | undefined>): void =>
    void run(async () => {
      try {
        const invoice = await read();
        // A read that yields nothing ends quietly; the dialog is kept for errors that are thrown.
        if (!invoice) return;
        const { printInvoice } = await import('./printInvoice');
        await printInvoice(invoice, clients);
      } catch (error) {
        logFailure('Error generating PDF:', error);
        await alertDialog({ title: 'Failed to generate PDF. Please try again later.' });
      }
    });
  return { print, isPrinting: busy };
}
