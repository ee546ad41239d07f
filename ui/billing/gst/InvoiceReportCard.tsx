/*
 * Draws one report as a card with a period selector and a download button. The chosen frequency,
 * financial year and period sit together in one state object, which the selector shows and its
 * callbacks replace. The button turns them into the server's form of a period and passes that to
 * the download along with the report. While a download runs, both the selector and the button are
 * disabled.
 */
import { Download, FileSpreadsheet } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { downloadGstReturn } from './downloadGstReturn';
import { defaultPeriodValue, financialYearOf, toGstReturnPeriod, type GstPeriodType } from './gstPeriod';
import { GstPeriodSelector } from './GstPeriodSelector';
import type { InvoiceReportDefinition } from './invoiceReportDefinitions';

const MAY_DOWNLOAD = [permissions.view, permissions.edit, permissions.create];

/**
 * Builds the whole choice at once, so that the period value belongs to its type and year. A month
 * value carries its own calendar year, such as 2025-4, and would still point into the old year if
 * only financialYear were changed.
 */
const periodOf = (periodType: GstPeriodType, financialYear: number) => ({
  periodType,
  financialYear,
  periodValue: defaultPeriodValue(periodType, financialYear),
});

export function InvoiceReportCard({ report }: { report: InvoiceReportDefinition }) {
  const { t } = useTranslation();
  // The initialiser runs when the card first appears, so later renders keep what the user chose.
  // On 15 April 2026 it gives the financial year 2026 and the month 2026-4.
  const [chosen, setChosen] = useState(() => periodOf('month', financialYearOf()));
  const { busy, run } = useOneAtATime();
  const { periodType, financialYear, periodValue } = chosen;
  return (
    <article className="card invoice-report">
      <header>
        <FileSpreadsheet className="invoice-report-icon" size={22} aria-hidden />
        <div>
          <h2>{t(report.titleKey)}</h2>
          <p>{t(report.descriptionKey)}</p>
        </div>
      </header>
      <ul className="invoice-report-tags">
        {report.tagKeys.map((key) => (
          <li key={key}>{t(key)}</li>
        ))}
      </ul>
      <GstPeriodSelector
        {...chosen}
        idPrefix={report.key}
        disabled={busy}
        onFinancialYearChange={(year) => setChosen(periodOf(periodType, year))}
        onPeriodTypeChange={(type) => setChosen(periodOf(type, financialYear))}
        onPeriodValueChange={(value) => setChosen({ ...chosen, periodValue: value })}
      />
      <footer>
        <span>{t('invoiceReports.spreadsheetFormat')}</span>
        <AccessInlineButton
          featureCode={features.Invoice}
          permission={MAY_DOWNLOAD}
          className="button button-primary"
          disabled={busy}
          aria-busy={busy}
          onClick={() =>
            void run(() =>
              downloadGstReturn(report, toGstReturnPeriod(periodType, financialYear, periodValue)),
            )
          }
        >
          <Download size={16} aria-hidden />
          {busy ? t('invoiceReports.preparing') : t('invoiceReports.download')}
        </AccessInlineButton>
      </footer>
    </article>
  );
}
