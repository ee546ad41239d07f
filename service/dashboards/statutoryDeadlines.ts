/*
 * Works out filing deadlines from a fixed table and answers them at one route. For each of the 25
 * months around the current one, deadlines picks the filings that fall in it, sets the due date,
 * and adds the period from periodOf and the urgency from urgencyOf. Nothing is stored: an id is
 * just the place in the list, so the same deadline gets another id once the month changes.
 */
import { signedIn } from '../access/access';
import type { StatutoryDeadline } from '@/core/types/statutoryDeadline';
import { dayOf, daysBetween } from '../http/days';
import { get, type Route } from '../http/router';

const GST = { governingBody: 'CBIC', filingPortal: 'GST portal', portalUrl: 'https://www.gst.gov.in/' };
const TAX = {
  governingBody: 'Income Tax Department',
  filingPortal: 'e-Filing portal',
  portalUrl: 'https://www.incometax.gov.in/',
};
const MCA = {
  governingBody: 'Ministry of Corporate Affairs',
  filingPortal: 'MCA portal',
  portalUrl: 'https://www.mca.gov.in/',
};

interface Filing {
  title: string;
  formNumber?: string;
  day: number;
  /** 1 to 12; every month when absent. */
  months?: number[];
  /** What was withheld in March has until the end of April. */
  dayInApril?: number;
  /** What the filing covers: the month before, the quarter before, the last financial year, or the running one when 0. */
  covers: 0 | 1 | 3 | 12;
}

/**
 * Whatever a row holds besides day, months, dayInApril and covers goes into the deadline as it is,
 * so a field added here appears in the answer.
 */
const FILINGS: (Filing & Omit<Partial<StatutoryDeadline>, 'formNumber'>)[] = [
  { title: 'TDS payment', formNumber: 'ITNS 281', day: 7, dayInApril: 30, covers: 1, ...TAX },
  { title: 'GST return of outward supplies', formNumber: 'GSTR-1', day: 11, covers: 1, ...GST },
  { title: 'Provident fund contribution', formNumber: 'ECR', day: 15, covers: 1, governingBody: 'EPFO' },
  { title: 'ESI contribution', day: 15, covers: 1, filingPortal: 'ESIC portal' },
  { title: 'GST summary return and payment', formNumber: 'GSTR-3B', day: 20, covers: 1, ...GST },
  { title: 'Advance tax instalment', day: 15, months: [3, 6, 9, 12], covers: 0, ...TAX },
  { title: 'TDS return on salaries', formNumber: '24Q', day: 31, months: [1, 5, 7, 10], covers: 3, ...TAX },
  {
    title: 'TDS return, other payments',
    formNumber: '26Q',
    day: 31,
    months: [1, 5, 7, 10],
    covers: 3,
    ...TAX,
  },
  {
    title: 'Income tax return, no audit',
    formNumber: 'ITR-1 to 4',
    day: 31,
    months: [7],
    covers: 12,
    ...TAX,
  },
  { title: 'Tax audit report', formNumber: '3CA/3CB-3CD', day: 30, months: [9], covers: 12, ...TAX },
  {
    title: 'Financial statements of companies',
    formNumber: 'AOC-4',
    day: 30,
    months: [10],
    covers: 12,
    ...MCA,
  },
  { title: 'Annual return of companies', formNumber: 'MGT-7', day: 29, months: [11], covers: 12, ...MCA },
  { title: 'GST annual return', formNumber: 'GSTR-9', day: 31, months: [12], covers: 12, ...GST },
];

/**
 * Year and month are those of the due date, with months from 1 to 12, and not those of the period.
 */
function periodOf(covers: Filing['covers'], year: number, month: number): Partial<StatutoryDeadline> {
  if (covers === 12 || covers === 0) {
    // The financial year starts in April. A filing due in July 2025 that covers 12 gives 2025 - 1,
    // so "FY 2024-25"; an instalment due in March 2025 covers 0 and gives 2024, the same year.
    const from = (month >= 4 ? year : year - 1) - (covers ? 1 : 0);
    return { financialYear: `FY ${from}-${String(from + 1).slice(2)}` };
  }
  if (covers === 1) {
    // Date counts months from 0, so month - 2 is the month before. For January that is -1, which
    // rolls back to December of the year before.
    const before = new Date(year, month - 2, 1);
    return { periodTag: before.toLocaleDateString('en-GB', { month: 'long', year: 'numeric' }) };
  }
  // The return of the last quarter has a month longer than the others.
  const end = month - 1 - ((month - 1) % 3);
  // For a filing due in May, end is 3: the period runs from 1 January to day 0 of April, which is
  // 31 March. In January end is 0, and the start rolls back to October.
  return { periodStart: dayOf(new Date(year, end - 3, 1)), periodEnd: dayOf(new Date(year, end, 0)) };
}

function urgencyOf(days: number, isThisMonth: boolean): StatutoryDeadline['urgency'] {
  // The order matters: due today is 0 days and not overdue, and a date three days off is due this
  // week even if it lies in the next month.
  if (days < 0) return 'overdue';
  if (days < 7) return 'due_this_week';
  return isThisMonth ? 'due_this_month' : 'upcoming';
}

/** From a year back to a year ahead. */
export function deadlines(now = new Date()): StatutoryDeadline[] {
  const list: StatutoryDeadline[] = [];
  for (let ahead = -12; ahead <= 12; ahead += 1) {
    // Starts from the first of the month, since a day such as the 31st would spill over into the
    // following month when a shorter one is reached.
    const first = new Date(now.getFullYear(), now.getMonth() + ahead, 1);
    const [year, month] = [first.getFullYear(), first.getMonth() + 1];
    // Day 0 of the next month is the last day of this one; month already counts from 1 and so
    // points to the next.
    const lastDay = new Date(year, month, 0).getDate();
    for (const { day, months, dayInApril, covers, ...filing } of FILINGS) {
      if (months && !months.includes(month)) continue;
      // Without the limit, a day beyond the end of the month would move the deadline into the next
      // one.
      const dueDate = dayOf(new Date(year, month - 1, Math.min((month === 4 && dayInApril) || day, lastDay)));
      const daysRemaining = daysBetween(dayOf(now), dueDate);
      list.push({
        ...filing,
        ...periodOf(covers, year, month),
        id: list.length + 1,
        dueDate: `${dueDate}T00:00:00`,
        daysRemaining,
        urgency: urgencyOf(daysRemaining, dueDate.slice(0, 7) === dayOf(now).slice(0, 7)),
      });
    }
  }
  return list;
}

/**
 * Calls deadlines without an argument, so that each request counts from its own moment.
 */
export const statutoryRoutes: Route[] = [get('statutoryDeadlines', signedIn, () => deadlines())];
