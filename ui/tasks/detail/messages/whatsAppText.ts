/*
 * Builds the texts for a WhatsApp chat: a reminder put together from names, and a sent message
 * freed of its markup.
 */
import type { ClientMessage } from '@/core/types/clientMessage';

export const reminderText = (company: string, client: string, task: string): string =>
  [
    `Gentle Reminder from ${company}`,
    '',
    `Hello ${client},`,
    '',
    `Could you please share the details and data to complete ${task}.`,
    '',
    'Thanks & Regards,',
    company,
  ].join('\n');

const ENTITIES: readonly [RegExp, string][] = [
  [/&nbsp;/g, ' '],
  [/&amp;/g, '&'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&quot;/g, '"'],
];

/** A sent message as plain text. */
export function plainMessage({ messageTitle, messageBody }: ClientMessage): string {
  // Tags are removed before entities are decoded. In the other order, an escaped angle bracket in
  // the text could be taken for a tag and vanish with what follows it.
  const body = ENTITIES.reduce(
    (text, [entity, sign]) => text.replace(entity, sign),
    (messageBody ?? '').replace(/<[^>]*>/g, ''),
  );
  return `${messageTitle}\n\n${body}`;
}
