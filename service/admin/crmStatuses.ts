import { needManage } from '../access/mayManage';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

const statuses = (call: Call) => call.tables.crmStatuses;
const inOrder = (call: Call) =>
  statuses(call)
    .of(call.companyId)
    .sort((a, b) => a.order - b.order);

function readStatus({ body }: Call) {
  requireFields(body, { name: 'Status name' });
  return {
    name: text(body.name).trim(),
    colorCode: text(body.colorCode),
    order: num(body.order),
    showInBoard: body.showInBoard !== false,
  };
}

export const crmStatusRoutes: Route[] = [
  get('CrmStatus', inOrder),
  get('Filter/CRMStatus', inOrder),
  post('CrmStatus', (call) => {
    needManage(call, 'CRMStatus', 'Create');
    return done(statuses(call).add({ ...readStatus(call), companyId: call.companyId }));
  }),
  put('CrmStatus', (call) => {
    needManage(call, 'CRMStatus', 'Edit');
    return done(statuses(call).update(call.own(statuses(call), num(call.body.id)).id, readStatus(call)));
  }),
  del('CrmStatus/{id}', (call) => {
    needManage(call, 'CRMStatus', 'Delete');
    deleteRecord(call, 'crmStatuses', call.own(statuses(call), call.id()).id);
    return done();
  }),
];
