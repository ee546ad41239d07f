/*
 * Checks the period arithmetic with fixed dates, then drives the rendered report cards through a
 * refused, a failed and a successful download. The service, the file saving and the toasts are
 * mocked, so the real download function runs between them and its calls can be examined.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { downloadInvoiceReport } from '../invoices/invoiceService';
import {
  defaultPeriodValue,
  financialYearOf,
  financialYearOptions,
  monthOptions,
  quarterOptions,
  toGstReturnPeriod,
} from './gstPeriod';
import { InvoiceReports } from './InvoiceReports';
import { Allowed } from '../../../tests/Allowed';

vi.mock('../invoices/invoiceService');
vi.mock('@/core/files/saveBlobAsFile');
vi.mock('@/core/feedback/toasts');
beforeEach(() => vi.clearAllMocks());

// A row holds the day, its financial year, and the month and quarter offered. On 10 January 2027
// nine months have ended, so December 2026 and quarter 3 are due. In April none has ended, and the
// first period of the year is offered instead.
it.each([
  ['2026-04-15', 2026, '2026-4', '1'],
  ['2026-05-15', 2026, '2026-4', '1'],
  ['2026-07-01', 2026, '2026-6', '1'],
  ['2027-01-10', 2026, '2026-12', '3'],
  ['2027-03-31', 2026, '2027-2', '3'],
])('on %s offers the return that is due', (day, year, month, quarter) => {
  // A date with a time but no zone is read as local time, whereas the bare day would be read as
  // UTC and could fall on the day before.
  const today = new Date(`${day}T12:00`);
  expect(financialYearOf(today)).toBe(year);
  expect([defaultPeriodValue('month', year, today), defaultPeriodValue('quarter', year, today)]).toEqual([
    month,
    quarter,
  ]);
  // By these days the year 2023 is long over, so its last month and last quarter are offered.
  expect([defaultPeriodValue('month', 2023, today), defaultPeriodValue('quarter', 2023, today)]).toEqual([
    '2024-3',
    '4',
  ]);
});

it('names years, months and quarters', () => {
  // Month 5 is June, so 2099 is the current year, and its end in 2100 is shortened to 00.
  expect(financialYearOptions(new Date(2099, 5)).map(({ label }) => label)).toEqual([
    '2099-00',
    '2098-99',
    '2097-98',
    '2096-97',
    '2095-96',
  ]);
  expect([monthOptions(2025, 'en')[0], monthOptions(2025, 'en')[11]]).toEqual([
    { value: '2025-4', label: 'April 2025' },
    { value: '2026-3', label: 'March 2026' },
  ]);
  expect(quarterOptions(2025, 'en')[3]).toEqual({ value: '4', label: 'Q4 (Jan - Mar 2026)' });
  expect(toGstReturnPeriod('quarter', 2025, '4')).toEqual({ year: 2025, quarter: 4 });
  expect(toGstReturnPeriod('month', 2025, '2026-1')).toEqual({ year: 2026, month: 1 });
});

it('saves the workbook and tells a refusal from one', async () => {
  const download = vi.mocked(downloadInvoiceReport);
  render(
    <Allowed>
      <InvoiceReports />
    </Allowed>,
  );
  // Index 1 is the second card, GSTR-3B. The year before the current one has ended, which makes
  // quarter 4 the default expected below.
  await userEvent.selectOptions(
    screen.getAllByLabelText('Financial year')[1]!,
    String(financialYearOf() - 1),
  );
  await userEvent.selectOptions(screen.getAllByLabelText('Filing frequency')[1]!, 'quarter');
  const press = () => userEvent.click(screen.getAllByRole('button', { name: 'Download' })[1]!);
  const year = financialYearOf() - 1;

  const refusal = new Blob([JSON.stringify({ success: false, message: 'No GSTIN.' })], {
    type: 'application/json',
  });
  // The refusal arrives as a resolved reply with a JSON body, so it tests the look into the body;
  // the rejection after it tests the catch.
  download.mockResolvedValueOnce({ data: refusal, headers: {} } as never);
  await press();
  await waitFor(() => expect(showErrorToast).toHaveBeenLastCalledWith('No GSTIN.'));
  download.mockRejectedValueOnce(new Error('gone'));
  await press();
  await waitFor(() =>
    expect(showErrorToast).toHaveBeenLastCalledWith('The report could not be generated. Please try again.'),
  );
  expect(saveBlobAsFile).not.toHaveBeenCalled();

  const workbook = new Blob(['bytes']);
  download.mockResolvedValueOnce({ data: workbook, headers: {} } as never);
  await press();
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalledWith('GSTR-3B downloaded.'));
  expect(download).toHaveBeenLastCalledWith('gstr3b', { year, quarter: 4 });
  expect(saveBlobAsFile).toHaveBeenCalledWith(workbook, `GSTR3B-${year}-Q4.xlsx`);
});
