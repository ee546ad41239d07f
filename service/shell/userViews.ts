/*
 * Keeps the saved views of the screens' pages: a name and a config text for each, owned by one
 * user and optionally shared. Reading gives the caller's own views and the shared ones of the
 * company.
 */
import { ownRecords } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, refuse } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { flag, text } from '../http/values';

function views(call: Call) {
  const page = (call.params.pageName ?? '').toLowerCase();
  return call.tables.views
    .of(call.companyId)
    .filter((view) => view.pageName.toLowerCase() === page && (view.isShared || view.userId === call.user.id))
    .map(({ id, viewName, isShared, config, pageName }) => ({ id, viewName, isShared, config, pageName }));
}

function remove(call: Call) {
  // Being able to see a shared view isn't enough to delete it: that takes its owner or an Admin.
  const view = call.own(call.tables.views, call.id());
  if (view.userId !== call.user.id && call.user.role !== 'Admin')
    refuse('Only its owner may delete this view.');
  deleteRecord(call, 'views', view.id);
  return done();
}

export const userViewRoutes: Route[] = [
  get('userViews/{pageName}', ownRecords, views),
  post('userViews', ownRecords, (call) => {
    const { body, companyId, user } = call;
    // Company and owner come from the call, so a body can't file a view under someone else.
    const view = call.tables.views.add({
      companyId,
      userId: user.id,
      viewName: text(body.viewName),
      isShared: flag(body.isShared),
      config: text(body.config),
      pageName: text(body.pageName),
    });
    return done({ id: view.id });
  }),
  del('userViews/{id}', ownRecords, remove),
];
