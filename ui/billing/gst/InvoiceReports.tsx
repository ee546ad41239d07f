/*
 * Lists one card for each entry of the report definitions under a common heading. The chosen
 * period lives in the card, so a choice made in one leaves the others as they are.
 */
import { useTranslation } from 'react-i18next';
import { RecordHead } from '@/core/records/RecordHead';
import { InvoiceReportCard } from './InvoiceReportCard';
import { invoiceReportDefinitions } from './invoiceReportDefinitions';
import './InvoiceReports.css';

/** The GST returns of the firm's own invoices, as workbooks. */
export function InvoiceReports() {
  const { t } = useTranslation();
  return (
    <section>
      <RecordHead title={t('invoiceReports.title')} description={t('invoiceReports.subtitle')} />
      <div className="invoice-reports">
        {invoiceReportDefinitions.map((report) => (
          <InvoiceReportCard key={report.key} report={report} />
        ))}
      </div>
    </section>
  );
}
