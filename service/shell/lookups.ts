/*
 * Answers the lists from which forms let the user choose. Statuses, priorities and categories come
 * from the tables of the caller's company; the others are fixed and the same for all companies.
 */
import { signedIn } from '../access/access';
import type { Call } from '../http/call';
import { get, type Route } from '../http/router';
import { COUNTRIES, INVOICE_STATUSES, STATES, TRAINING_VIDEOS } from '../shared/fixedLists';

/**
 * Called once for each route, with the table's name; the function it returns then answers the
 * requests.
 */
const list = (name: 'statuses' | 'priorities' | 'categories') => (call: Call) =>
  call.tables[name].of(call.companyId);

/**
 * Only country 1 has states here, and any other id gets an empty list. Videos marked isAdmin are
 * left out for other roles.
 */
export const lookupRoutes: Route[] = [
  get('Filter/TaskStatus', signedIn, list('statuses')),
  get('Filter/TaskPriority', signedIn, list('priorities')),
  get('Filter/ProjectCategory', signedIn, list('categories')),
  get('Filter/InvoiceStatuses', signedIn, () => INVOICE_STATUSES),
  get('Filter/TrainigVideos', signedIn, (call) =>
    TRAINING_VIDEOS.filter((v) => !v.isAdmin || call.user.role === 'Admin'),
  ),
  get('Filter/Countries', signedIn, () => COUNTRIES),
  get('Filter/Countries/{id}/States', signedIn, (call) => (call.id() === 1 ? STATES : [])),
];
