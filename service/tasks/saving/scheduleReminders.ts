import { localDateFormat } from '@/core/format/dates';
import { htmlOfPlainText } from '@/core/text/plainText';
import type { Actor } from '../../http/call';
import { refuse } from '../../http/reply';
import type { TaskRow } from '../records';

/** Writes to the client where the task asks for it. */
export function scheduleReminders(call: Actor, task: TaskRow) {
  const client = call.tables.clients.get(task.clientId ?? 0);
  if (!client || !(task.sendEmailReminders || task.sendWhatsappReminders)) return;
  if (task.sendEmailReminders && !client.email) refuse(`${client.name} has no e-mail address.`);
  if (task.sendWhatsappReminders && !client.mobile) refuse(`${client.name} has no mobile number.`);
  const due = task.targetDate ? `, due on ${localDateFormat(task.targetDate)}` : '';
  const words = `Dear ${client.contactPersonName || 'client'}, we are waiting for your papers for ${task.title}${due}.`;
  const about = {
    taskId: task.id,
    messageTitle: task.title,
    messageBody: `<p>${htmlOfPlainText(words)}</p>`,
    sendOn: new Date().toISOString(),
    status: 1,
    attachmentUrls: [],
  };
  if (task.sendEmailReminders)
    call.tables.messages.add({ ...about, channel: 'email', sendTo: client.email! });
  if (task.sendWhatsappReminders)
    call.tables.messages.add({ ...about, channel: 'whatsapp', sendTo: client.mobile! });
  // Each is asked for with a tick of its own: one that stayed would write to the client with everybody's next save.
  call.tables.tasks.update(task.id, { sendEmailReminders: false, sendWhatsappReminders: false });
}
