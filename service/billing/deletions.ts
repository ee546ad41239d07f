import type { Deletions } from '../deletions/Deletion';

/** What stands on each kind of record and what then becomes of its deletion. */
export const billingDeletions = {
  // The returns count the cancelled ones, under the GSTIN of their billing company.
  invoices: { takes: ['fees.invoiceId'], keptFor: 'always' },
  fees: {
    name: 'fee',
    nameAlong: ({ taskId }) => `the fee of task ${String(taskId)}`,
    verb: ['is recorded for', 'are recorded for'],
    refusedFor: { 'payments.taskFeeId': 'receipt' },
    advice: "Delete the receipts in the task's Payments tab first.",
  },
  bankAccounts: { keptFor: ['invoices.bankAccountId'] },
  billingEntities: {
    keptFor: 'always',
    takes: ['bankAccounts.invoiceSettingsId'],
    files: ['logoId', 'signatureId'],
  },

  // Nothing names these.
  payments: {},
} satisfies Deletions;

declare module '../deletions/Deletion' {
  interface Deletables extends Record<keyof typeof billingDeletions, Deletion> {}
}
