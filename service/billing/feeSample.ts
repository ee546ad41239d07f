import type { TaskFeeType } from '@/core/types/taskFee';
import type { SampleWorld } from '../shared/sample/SampleWorld';

/** Amount, kind and receipts of the fees on one task. */
type Charge = [feesAmount: number, type: TaskFeeType, ...received: number[]];

/** What a billing sheet must bear: odd paise in parts, several fees, an advance, more received than charged. */
const CASES: Charge[][] = [
  [[300.3, 'Payment', 100.1, 200.2]],
  [
    [1180.1, 'Payment', 1180.1],
    [2360.2, 'Payment'],
  ],
  [[0, 'Advance', 5000]],
  [[1000, 'Payment', 1200]],
  [[11_800, 'Payment', 3933.33, 3933.33]],
];

/** So many tasks were finished today: on the first of a month too the sheet has something to show. */
const FINISHED_TODAY = 12;

export function addFeeSample({ tables, companyId, statuses }: SampleWorld) {
  const done = new Set(statuses.filter(({ masterId }) => masterId === 3).map(({ id }) => id));
  const uncharged = tables.tasks
    .of(companyId)
    .filter((task) => done.has(task.status) && task.isBillable && !tables.fees.countOf(task.id))
    .sort((a, b) => (b.completedDate ?? '').localeCompare(a.completedDate ?? ''));

  const completedDate = new Date().toISOString();
  for (const { id } of uncharged.slice(0, FINISHED_TODAY)) tables.tasks.update(id, { completedDate });

  CASES.forEach((charges, place) => {
    const task = uncharged[place];
    if (!task) return;
    const paymentDate = completedDate;
    for (const [feesAmount, type, ...received] of charges) {
      const fee = tables.fees.add({
        taskId: task.id,
        companyId,
        clientId: task.clientId,
        feesAmount,
        description: task.title,
        paymentDate,
        type,
        createdBy: task.createdBy,
      });
      for (const amount of received)
        tables.payments.add({ taskFeeId: fee.id, amount, description: '', paymentDate, paymentModeId: null });
    }
  });
  // Work for nobody in particular can't be charged.
  const free = uncharged[CASES.length];
  if (free) tables.tasks.update(free.id, { clientId: null, invoiceStatusId: null });
}
