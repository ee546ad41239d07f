import type { LanguageCode } from './languages';
import type { AllowedDifferences } from './compareCatalogues';

/** Texts that only English has; no screen of the other languages asks for them. */
const englishOnly = [
  'tasks.dueDate',
  'leads.tags',
  'columnDefs.loginAccess',
  'users.hasAccount',
  'projectForm.category',
  'projectForm.selectCategory',
  'invoiceSettings.invoiceSuccessToast',
  'invoiceSettings.updateErrorToast',
  'invoiceSettings.savingErrorToast',
];

const defaultOrganization = [
  'zohoIntegration.defaultOrganization',
  'zohoIntegration.defaultOrganizationHint',
];

/** Keys that a language knowingly leaves to English, or holds on its own. */
export const allowedDifferences: Partial<Record<LanguageCode, AllowedDifferences>> = {
  hi: {
    missing: [...englishOnly, ...defaultOrganization],
    extra: [
      ...[
        'StartingNumber',
        'InvoiceNumberPrefix',
        'InvoiceNumberPostfix',
        'BankDetails',
        'BankName',
        'AccountHolder',
        'AccountNumber',
        'IfscCode',
        'SwiftCode',
        'terms',
      ].map((key) => `InvoiceSettings.${key}`),
      'dashboardTokens.done',
    ],
  },
  ml: { missing: [...englishOnly, ...defaultOrganization] },
  ta: { missing: [...englishOnly, 'clientDetails.team'] },
  kn: { missing: englishOnly },
  te: { missing: [...englishOnly, 'clientDetails.team'] },
};
