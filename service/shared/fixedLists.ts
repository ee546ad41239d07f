/*
 * Holds the lists that are the same for every firm, and the helpers that look up an id in them by
 * name or by GSTIN. Where ids are made from the position in a list, new entries belong at the end,
 * since an earlier place would shift the ids that stored records may hold.
 */
import type { Country, CountryState } from '@/core/types/country';
import type { InvoiceStatus, PaymentMode } from '@/core/types/taskFee';
import type { TrainingVideo } from '@/core/types/trainingVideo';
import type { NotificationCategory } from '@/core/types/userNotification';
import type { MasterTaskStatus } from '@/core/types/taskStatus';

/**
 * The starting statuses of a firm point to these ids, and TaskReader tests for 3 and 4 by number,
 * so the ids must keep their meaning.
 */
export const MASTER_STATUSES: MasterTaskStatus[] = [
  { id: 1, masterStatus: 'New' },
  { id: 2, masterStatus: 'In progress' },
  { id: 3, masterStatus: 'Done' },
  { id: 4, masterStatus: 'Pending review' },
  { id: 5, masterStatus: 'Review completed' },
];

export const INVOICE_STATUSES: InvoiceStatus[] = [
  'To Be Invoiced',
  'Invoiced',
  'Partially Paid',
  'Fully Paid',
  'Written Off',
].map((name, i) => ({ id: i + 1, name }));
/**
 * "Partially Paid" is third and gives 3. An unknown name gives 0, which no status has because the
 * ids start at 1.
 */
export const billingStatusId = (name: string): number =>
  INVOICE_STATUSES.find((status) => status.name === name)?.id ?? 0;

export const PAYMENT_MODES: PaymentMode[] = ['Cash', 'UPI', 'Bank Transfer', 'Cheque', 'Card'].map(
  (mode, i) => ({
    id: i + 1,
    mode,
  }),
);

/**
 * The ids must agree with CATEGORY in notify.ts, which writes them into each notification.
 */
export const NOTIFICATION_CATEGORIES: NotificationCategory[] = [
  { id: 1, label: 'Task', color: '#1358d6' },
  { id: 2, label: 'Comment', color: '#7c3aed' },
  { id: 3, label: 'Review', color: '#b45309' },
  { id: 4, label: 'Deadline', color: '#dc3545' },
  { id: 5, label: 'Leave', color: '#0e7490' },
];

export const COUNTRIES: Country[] = [
  'India',
  'Australia',
  'Canada',
  'Oman',
  'Qatar',
  'Singapore',
  'United Arab Emirates',
  'United Kingdom',
  'United States',
].map((name, i) => ({ id: i + 1, name }));

/** The states of India with the codes that GST uses. */
const CODES = `01 Jammu and Kashmir|02 Himachal Pradesh|03 Punjab|04 Chandigarh|05 Uttarakhand|06 Haryana|07 Delhi
08 Rajasthan|09 Uttar Pradesh|10 Bihar|11 Sikkim|12 Arunachal Pradesh|13 Nagaland|14 Manipur|15 Mizoram|16 Tripura
17 Meghalaya|18 Assam|19 West Bengal|20 Jharkhand|21 Odisha|22 Chhattisgarh|23 Madhya Pradesh|24 Gujarat
26 Dadra and Nagar Haveli and Daman and Diu|27 Maharashtra|29 Karnataka|30 Goa|31 Lakshadweep|32 Kerala|33 Tamil Nadu
34 Puducherry|35 Andaman and Nicobar Islands|36 Telangana|37 Andhra Pradesh|38 Ladakh`;

/**
 * Splits at line breaks as well as bars, since the text above runs over several lines. "07 Delhi"
 * becomes id 7, code "07" and name "Delhi"; the code stays text to keep its leading zero.
 */
export const STATES: CountryState[] = CODES.split(/[|\n]/).map((entry) => ({
  id: Number(entry.slice(0, 2)),
  code: entry.slice(0, 2),
  name: entry.slice(3),
}));

/** As it is compared and filed; many write it in groups. */
export const cleanGstin = (gstin: string | null | undefined) =>
  (gstin ?? '').replace(/\s/g, '').toUpperCase();

/** A GSTIN begins with the code of its state; other registration numbers say nothing of theirs. */
export function stateOfGstin(gstin: string | null | undefined): number | undefined {
  // Two digits alone are not enough: five letters, four digits and a letter must follow. "27
  // abcde1234f1z5" is cleaned to "27ABCDE1234F1Z5" and gives "27", so Maharashtra; a number of
  // another form gives undefined.
  const code = /^(\d\d)[A-Z]{5}\d{4}[A-Z]/.exec(cleanGstin(gstin))?.[1];
  // A well-formed number whose code is not in the list, such as 25, also ends as undefined, so
  // callers must be ready for no state.
  return STATES.find((state) => state.code === code)?.id;
}

/** The government sites for which firms keep their clients' log-ins. */
export const PORTALS = [
  { name: 'GST', url: 'https://services.gst.gov.in/services/login' },
  { name: 'Income Tax', url: 'https://eportal.incometax.gov.in/iec/foservices/#/login' },
  { name: 'MCA', url: 'https://www.mca.gov.in/mcafoportal/login.do' },
];

/**
 * The isAdmin mark is only carried along here; the list itself holds back nothing.
 */
export const TRAINING_VIDEOS: TrainingVideo[] = [
  { id: 1, title: 'A first look around', url: 'https://videos.example.com/embed/first-look', isAdmin: false },
  {
    id: 2,
    title: 'Your tasks and your timesheet',
    url: 'https://videos.example.com/embed/tasks',
    isAdmin: false,
  },
  {
    id: 3,
    title: 'Comments, voice notes and documents',
    url: 'https://videos.example.com/embed/talk',
    isAdmin: false,
  },
  {
    id: 4,
    title: 'Setting up clients and teams',
    url: 'https://videos.example.com/embed/setup',
    isAdmin: true,
  },
  { id: 5, title: 'Rules for status changes', url: 'https://videos.example.com/embed/rules', isAdmin: true },
];
