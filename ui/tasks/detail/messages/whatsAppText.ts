import type { ClientMessage } from '@/core/types/clientMessage';

const CHAT = 'https://wa.me';

/** The address that opens a chat with the text typed in; nothing without a digit in the number. */
export function chatAddress(mobile: string | null | undefined, text: string): string | undefined {
  const digits = (mobile ?? '').replace(/\D/g, '');
  return digits ? `${CHAT}/${digits}?text=${encodeURIComponent(text)}` : undefined;
}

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
  const body = ENTITIES.reduce(
    (text, [entity, sign]) => text.replace(entity, sign),
    (messageBody ?? '').replace(/<[^>]*>/g, ''),
  );
  return `${messageTitle}\n\n${body}`;
}
