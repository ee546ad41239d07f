import { sees, everybody } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { DAY_MS } from '@/core/format/calendarUnits';
import { done, notFound, refuse, requireFields } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { num, text } from '../http/values';
import { fullNameOf } from '../shared/fullNameOf';
import { logActivity } from '../shared/logActivity';
import { TaskReader } from '../shared/TaskReader';

const taskOf = (call: Call) => call.task(call.id());

function statusHistory(call: Call) {
  const nameOf = (id: number | null) => call.tables.statuses.get(id ?? 0)?.name ?? null;
  return call.tables.histories.of(taskOf(call).id).map(({ taskId: _, ...row }) => ({
    ...row,
    fromStatusName: nameOf(row.fromStatusId),
    toStatusName: nameOf(row.toStatusId),
  }));
}

function activity(call: Call) {
  const reader = new TaskReader(call);
  return call.tables.activities
    .of(taskOf(call).id)
    .reverse()
    .map(({ id, userId, activity, createdDate }) => ({
      id,
      activity,
      createdDate,
      createdBy: reader.nameOf(userId),
    }));
}

function risks(call: Call) {
  const reader = new TaskReader(call);
  return call.tables.risks
    .of(taskOf(call).id)
    .map((row) => ({ ...row, createdBy: reader.nameOf(row.createdBy) }));
}

function addRisk(call: Call) {
  const { body, tables, user } = call;
  const task = call.taskToAddTo(num(body.taskId));
  const row = tables.risks.add({
    taskId: task.id,
    risk: text(body.risk),
    impact: text(body.impact),
    createdBy: user.id,
    createdDate: new Date().toISOString(),
  });
  logActivity(call, task.id, 'Risk added');
  return done({ ...row, createdBy: fullNameOf(user) });
}

function removeRisk(call: Call) {
  const risk = call.tables.risks.get(call.id()) ?? notFound();
  call.task(risk.taskId);
  deleteRecord(call, 'risks', risk.id);
  return done();
}

/** The newest stands first, like a comment. */
const messages = (channel: 'email' | 'whatsapp') => (call: Call) =>
  call.tables.messages
    .of(taskOf(call).id)
    .filter((message) => message.channel === channel)
    .reverse();

/** Nothing leaves this machine: the message is only listed, as sent or as waiting for its time. */
function addMessage(call: Call, status: number, messageBody: string, sendOn: Date) {
  const { body, tables } = call;
  requireFields(body, { title: 'Subject' });
  const task = call.taskToAddTo(num(body.taskId));
  const client = tables.clients.get(num(body.clienId));
  if (!client || client.companyId !== call.companyId || !call.maySeeClient(client.id))
    refuse('Please choose a client for this task first.');
  if (!client.email) refuse(`${client.name} has no e-mail address.`);
  const urls = Array.isArray(body.attachmentUrls)
    ? body.attachmentUrls.map((url) => call.shorten(text(url)))
    : [];
  const message = tables.messages.add({
    taskId: task.id,
    channel: 'email',
    messageTitle: text(body.title),
    messageBody,
    sendTo: client.email,
    sendOn: sendOn.toISOString(),
    status,
    attachmentUrls: urls,
  });
  logActivity(call, task.id, status === 3 ? 'E-mail sent to the client' : 'Client reminder scheduled');
  return done({ id: message.id });
}

/** An empty paragraph of the editor has none. */
const hasWords = (html: string) => /\S/.test(html.replace(/<[^<>]*>|&nbsp;/g, ''));

const tomorrow = () => new Date(Date.now() + DAY_MS);

export const historyRoutes: Route[] = [
  get('tasks/{id}/statushistory', sees('TaskActivities', everybody), statusHistory),
  get('tasks/{id}/activity', sees('TaskActivities', everybody), activity),
  get('tasks/{id}/risk', sees('TaskRisk', everybody), risks),
  post('tasks/risk', sees('TaskRisk', everybody), addRisk),
  del('tasks/risk/{id}', sees('TaskRisk', everybody), removeRisk),
  get('tasks/{id}/clientmessages', sees('TaskMessages', everybody), messages('email')),
  get('tasks/{id}/clientmessages/whatsapp', sees('TaskMessages', everybody), messages('whatsapp')),
  post('tasks/clientmessages', sees('TaskMessages', everybody), (call) => {
    const body = text(call.body.body);
    // One press of "Save" sends it, also one that is only begun.
    if (!hasWords(body)) refuse('Please write the e-mail first.');
    return addMessage(call, 3, body, new Date());
  }),
  post('tasks/clientreminder', sees('TaskMessages', everybody), (call) =>
    addMessage(call, 1, `<p>A reminder: ${text(call.body.title).replaceAll('<', '&lt;')}</p>`, tomorrow()),
  ),
];
