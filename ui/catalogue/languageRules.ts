import type { LanguageCode } from './languages';

type Translated = Exclude<LanguageCode, 'en'>;

/** Signs, abbreviations and names that are written in the same way everywhere. */
const sameEverywhere = [
  'taskBilling.periodSummary',
  'taskBilling.multiFeeCount',
  'taskBilling.amountPlaceholder',
  'common.paymentMode',
  'clients.gstin',
  'clientDetails.gstin',
  'clients.pan',
  'clientDetails.pan',
  'invoiceSettings.hsn',
  'zohoInvoice.colHsn',
  'invoiceSettings.gstLabel',
  'workSummary.exportPDF',
  'workSummary.exportCSV',
  'invoiceReports.gstr1Title',
  'invoiceReports.gstr3bTitle',
  'invoiceReports.gstr1TagSheets',
  'aiConnector.claudeTab',
  'aiConnector.chatgptTab',
  'leadCalls.quickUpdate.activityTitle',
  'statusConstraint.transition',
];

interface Rules {
  /** How a sentence ends. */
  stop: '.' | '।';
  /** Texts that end with a plain full stop all the same. */
  dotted?: readonly string[];
  /** Texts equal to the English ones, beyond those of all languages. */
  same?: readonly string[];
  /** The sign behind which a zero-width non-joiner may stand; without it nowhere. */
  virama?: string;
}

export const languageRules: Record<Translated, Rules> = {
  hi: {
    stop: '।',
    // An abbreviation's stop, and one that stands before a value.
    dotted: [
      'userActivity.slNo',
      'columnDefs.slNo',
      'companyDetails.gstRegNo',
      'featureFlags.changeErrorToast',
    ],
  },
  ml: {
    stop: '.',
    same: ['payments.totalAmount', 'payments.received', 'payments.fullyPaid'],
    virama: '\u0D4D',
  },
  ta: { stop: '.', virama: '\u0BCD' },
  kn: { stop: '.', virama: '\u0CCD' },
  te: { stop: '.', virama: '\u0C4D' },
};

const NATIVE_DIGITS = /[०-९൦-൯௦-௯೦-೯౦-౯]/;
const STOP = /[.।]$/;

/** Where a language's texts leave the rules that hold for all of them. */
export function findRuleFaults(
  code: Translated,
  english: ReadonlyMap<string, string>,
  translated: ReadonlyMap<string, string>,
): string[] {
  const { stop, dotted = [], same = [], virama } = languageRules[code];
  const equal = new Set([...sameEverywhere, ...same]);
  const faults: string[] = [];
  for (const [key, text] of translated) {
    const source = english.get(key);
    if (NATIVE_DIGITS.test(text)) faults.push(`${key}: figures are written 0 to 9`);
    const beforeJoiners = text.split('\u200C').slice(0, -1);
    if (beforeJoiners.some((before) => !virama || !before.endsWith(virama)))
      faults.push(`${key}: a zero-width non-joiner out of place`);
    if (source === undefined) continue;
    if (text === source && !equal.has(key)) faults.push(`${key}: still English`);
    if (source.includes('Kestrova') && !text.includes('Kestrova'))
      faults.push(`${key}: the product's name is missing`);
    const end = STOP.exec(text)?.[0];
    if (end && end !== stop && !text.endsWith('...') && !dotted.includes(key))
      faults.push(`${key}: ends with "${end}"`);
  }
  return faults;
}
