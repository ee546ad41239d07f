import { DAY_MS } from '@/core/format/calendarUnits';
import { sees, everybody } from '../access/access';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { num, text } from '../http/values';
import { logActivity } from '../shared/logActivity';

const SCHEDULED = 1;
const SENT = 3;

/** The newest stands first, like a comment. What waited for its time is sent once that has come. */
const messages = (channel: 'email' | 'whatsapp') => (call: Call) =>
  call.tables.messages
    .of(call.task(call.id()).id)
    .filter((message) => message.channel === channel)
    .map((message) => {
      const isDue = message.sendOn && Date.parse(message.sendOn) <= Date.now();
      return message.status === SCHEDULED && isDue ? { ...message, status: SENT } : message;
    })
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
  logActivity(call, task.id, status === SENT ? 'E-mail sent to the client' : 'Client reminder scheduled');
  return done({ id: message.id });
}

/** An empty paragraph of the editor has none. */
const hasWords = (html: string) => /\S/.test(html.replace(/<[^<>]*>|&nbsp;/g, ''));

const tomorrow = () => new Date(Date.now() + DAY_MS);

export const clientMessageRoutes: Route[] = [
  get('tasks/{id}/clientmessages', sees('TaskMessages', everybody), messages('email')),
  get('tasks/{id}/clientmessages/whatsapp', sees('TaskMessages', everybody), messages('whatsapp')),
  post('tasks/clientmessages', sees('TaskMessages', everybody), (call) => {
    const body = text(call.body.body);
    // One press of "Save" sends it, also one that is only begun.
    if (!hasWords(body)) refuse('Please write the e-mail first.');
    return addMessage(call, SENT, body, new Date());
  }),
  post('tasks/clientreminder', sees('TaskMessages', everybody), (call) =>
    addMessage(
      call,
      SCHEDULED,
      `<p>A reminder: ${text(call.body.title).replaceAll('<', '&lt;')}</p>`,
      tomorrow(),
    ),
  ),
];
