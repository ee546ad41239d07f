/*
 * Runs `printInvoice` with its services mocked and looks at the element handed to `savePdf`, so no
 * PDF is made. It covers an invoice whose client is missing from the list the caller passes in.
 */
import type { ReactElement } from 'react';
import { expect, it, vi } from 'vitest';
import { getAllClients, getClientSearch } from '@/core/api/clientService';
import { getStates } from '@/core/api/lookupService';
import { getCompany } from '@/core/company/companyService';
import { savePdf } from '@/core/documents/savePdf';
import { getInvoiceSettings, getSignatureData } from '../settings/invoiceSettingsService';
import type { Invoice } from '@/core/types/invoice';
import type { InvoicePrinterProps } from './InvoicePrinter';
import { printInvoice } from './printInvoice';

// Vitest lifts these calls above the imports. Functions without an answer of their own return
// undefined, so the logo has no address and nothing is fetched.
vi.mock('@/core/api/clientService');
vi.mock('@/core/api/lookupService');
vi.mock('@/core/company/companyService');
vi.mock('@/core/documents/savePdf');
vi.mock('../settings/invoiceSettingsService');
vi.mock('./InvoicePrinter', () => ({ InvoicePrinter: () => null }));

const answer = (data: unknown) => ({ data }) as never;

it('prints the details of a client that is no longer active', async () => {
  vi.mocked(getCompany).mockResolvedValue(answer({ id: 2, countryId: 1 }));
  vi.mocked(getStates).mockResolvedValue(answer([]));
  vi.mocked(getInvoiceSettings).mockResolvedValue(answer({ id: 1 }));
  vi.mocked(getSignatureData).mockResolvedValue(undefined);
  vi.mocked(getAllClients).mockResolvedValue(answer([{ id: 7 }]));
  // Client 8 is found in this answer alone, neither in the passed list nor in `getAllClients`.
  vi.mocked(getClientSearch).mockResolvedValue(answer([{ id: 8, gstin: '33ABCDE1234F1Z5' }]));
  await printInvoice({ clientId: 8, invoiceNumber: 'A-1' } as Invoice, [{ id: 7, name: 'Other' }]);
  const printed = vi.mocked(savePdf).mock.lastCall![0] as ReactElement<InvoicePrinterProps>;
  expect(printed.props.client?.gstin).toBe('33ABCDE1234F1Z5');
});
