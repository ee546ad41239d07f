/** The workbooks that the server builds from the firm's invoices. */
export const invoiceReportDefinitions = [
  {
    key: 'gstr1',
    endpoint: 'gstr1',
    titleKey: 'invoiceReports.gstr1Title',
    descriptionKey: 'invoiceReports.gstr1Description',
    tagKeys: [
      'invoiceReports.gstr1TagOfflineTool',
      'invoiceReports.gstr1TagSheets',
      'invoiceReports.gstr1TagValidation',
    ],
    fileNamePrefix: 'GSTR1',
  },
  {
    key: 'gstr3b',
    endpoint: 'gstr3b',
    titleKey: 'invoiceReports.gstr3bTitle',
    descriptionKey: 'invoiceReports.gstr3bDescription',
    tagKeys: ['invoiceReports.gstr3bTagOutward', 'invoiceReports.gstr3bTagDetail'],
    fileNamePrefix: 'GSTR3B',
  },
] as const;

/**
 * Derived from the array, whose as const keeps the literal strings. The translation keys and
 * endpoints are therefore unions of exactly the values listed there, and a new entry extends the
 * type by itself.
 */
export type InvoiceReportDefinition = (typeof invoiceReportDefinitions)[number];
