import type { Call } from '../http/call';
import { get, type Route } from '../http/router';
import { COUNTRIES, INVOICE_STATUSES, STATES, TRAINING_VIDEOS } from '../sample/fixedLists';

const list = (name: 'statuses' | 'priorities' | 'categories') => (call: Call) =>
  call.tables[name].of(call.companyId);

export const lookupRoutes: Route[] = [
  get('Filter/TaskStatus', list('statuses')),
  get('Filter/TaskPriority', list('priorities')),
  get('Filter/ProjectCategory', list('categories')),
  get('Filter/InvoiceStatuses', () => INVOICE_STATUSES),
  get('Filter/TrainigVideos', (call) =>
    TRAINING_VIDEOS.filter((v) => !v.isAdmin || call.user.role === 'Admin'),
  ),
  get('Filter/Countries', () => COUNTRIES),
  get('Filter/Countries/{id}/States', (call) => (call.id() === 1 ? STATES : [])),
];
