/*
 * Adds a firm's first statuses, priorities and categories to the tables and returns what each add
 * gave, in the order of the lists. It does not look for existing rows, so call it once for each
 * firm.
 */
import type { Tables } from '../store/Database';

/**
 * The masterId is an id of MASTER_STATUSES, and several names may share one: "Filed" and
 * "Completed" both have 3, so both count as done.
 */
const STATUSES: [name: string, masterId: number, colorCode: string][] = [
  ['To Do', 1, '#6c757d'],
  ['In Progress', 2, '#1358d6'],
  ['Waiting for Client', 2, '#b45309'],
  ['Pending Review', 4, '#7c3aed'],
  ['Review Completed', 5, '#0e7490'],
  ['Filed', 3, '#15803d'],
  ['Completed', 3, '#198754'],
];

const PRIORITIES: [name: string, label: string][] = [
  ['High', 'High'],
  ['Medium', 'Medium'],
  ['Low', 'Low'],
  ['Critical', ''],
];

/** The lists without which no task can be made; every new firm starts with them. */
export function addStartingLists(tables: Tables, companyId: number) {
  return {
    statuses: STATUSES.map(([name, masterId, colorCode]) =>
      tables.statuses.add({
        companyId,
        name,
        masterId,
        colorCode,
        description: '',
        isAdminOnly: false,
        isSupervisorOnly: false,
      }),
    ),
    priorities: PRIORITIES.map(([name, displayLabel]) =>
      tables.priorities.add({ companyId, name, displayLabel }),
    ),
    categories: ['Compliance', 'Advisory', 'Audit', 'Bookkeeping'].map((name) =>
      tables.categories.add({ companyId, name }),
    ),
  };
}
