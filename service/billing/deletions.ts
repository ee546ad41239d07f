import type { Deletions } from '../deletions/Deletion';

/** What stands on each kind of record and what then becomes of its deletion. */
export const billingDeletions = {
  invoices: { takes: ['fees.invoiceId'] },
  fees: {
    name: 'fee',
    nameAlong: ({ taskId }) => `the fee of task ${String(taskId)}`,
    verb: ['is recorded for', 'are recorded for'],
    refusedFor: { 'payments.taskFeeId': 'receipt' },
    advice: "Delete the receipts in the task's Payments tab first.",
  },
  bankAccounts: { keptFor: ['invoices.bankAccountId'] },
  billingEntities: {
    keptFor: ['invoices.invoiceSettingsId'],
    takes: ['bankAccounts.invoiceSettingsId'],
    files: ['logoId', 'signatureId'],
  },

  // Nothing names these.
  payments: {},
} satisfies Deletions;

declare module '../deletions/Deletion' {
  interface Deletables extends Record<keyof typeof billingDeletions, Deletion> {}
}
