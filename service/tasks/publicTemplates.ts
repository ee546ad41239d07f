/*
 * Turns a fixed table of checklist titles into templates with ids and order numbers, all derived
 * from the position in the table.
 */
import type { ChecklistTemplate } from '@/core/types/checklist';

/**
 * The order of the keys matters: it sets the ids, and the sample data takes the first three.
 * Object.entries keeps the written order for names like these, but would move a key that is a
 * whole number to the front.
 */
const TEXTS: Record<string, string[]> = {
  'GSTR-1 filing': [
    'Collect the sales register',
    'Match invoices with e-way bills',
    'Check HSN summary',
    'Upload and preview',
    'File with EVC or DSC',
  ],
  'GSTR-3B filing': [
    'Reconcile GSTR-2B with purchases',
    'Compute the input tax credit',
    'Get the liability approved',
    'Pay the challan',
    'File the return',
  ],
  'Income tax return of an individual': [
    'Form 16 and 26AS received',
    'Check the annual information statement',
    'Compute the tax',
    'Pay self-assessment tax',
    'File and e-verify',
  ],
  'Tax audit, Form 3CD': [
    'Trial balance frozen',
    'Clause-wise working papers',
    'Management representation letter',
    'Partner review',
    'Upload Form 3CA/3CB-3CD',
  ],
  'TDS return 26Q': [
    'Deductee list with PAN',
    'Match challans',
    'Validate the file',
    'Upload the return',
    'Issue Form 16A',
  ],
};

/**
 * The second template gets id 2 and its five items get 200 to 204, with orders 1 to 5. Item ids
 * stay distinct as long as a template has no more than 100 lines. An entry put in the middle of
 * the table shifts the ids of those after it.
 */
export const PUBLIC_TEMPLATES: ChecklistTemplate[] = Object.entries(TEXTS).map(([name, lines], t) => ({
  id: t + 1,
  name,
  createdBy: 'Kestrova',
  checklistTemplateItems: lines.map((title, i) => ({
    id: (t + 1) * 100 + i,
    title,
    description: '',
    order: i + 1,
  })),
}));
