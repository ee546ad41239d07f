/*
 * Checks the texts that are handed to a WhatsApp chat and the address that carries them.
 */
import { expect, it } from 'vitest';
import { chatAddress } from '@/core/text/chatAddress';
import { plainMessage, reminderText } from './whatsAppText';

// Signs and spaces are dropped from the number. The text is percent-encoded, so "&" becomes %26
// and the line feed %0A. A number without digits gives no address, just as null does.
it.each([
  ['+91 98400-12345', 'https://wa.me/919840012345?text=GST%20%26%20TDS%0AHi'],
  ['98400 12345', 'https://wa.me/9840012345?text=GST%20%26%20TDS%0AHi'],
  ['none', undefined],
  [null, undefined],
])('chats with the digits of %s', (mobile, address) =>
  expect(chatAddress(mobile, 'GST & TDS\nHi')).toBe(address),
);

it('makes a sent message plain', () => {
  const message = {
    id: 1,
    status: 3,
    messageTitle: 'GST',
    messageBody: '<p>A &amp; B</p><p>C&nbsp;D &amp;lt;</p>',
  };
  expect(plainMessage(message)).toBe('GST\n\nA & BC D <');
});

it('writes the reminder without a line feed at its end', () => {
  // Split at its line feeds, a text that ended in one would show an extra empty entry here.
  expect(reminderText('Raman & Co', 'Sri Traders', 'GSTR-3B').split('\n')).toEqual([
    'Gentle Reminder from Raman & Co',
    '',
    'Hello Sri Traders,',
    '',
    'Could you please share the details and data to complete GSTR-3B.',
    '',
    'Thanks & Regards,',
    'Raman & Co',
  ]);
});
