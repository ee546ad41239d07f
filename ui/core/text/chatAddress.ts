const CHAT = 'https://wa.me';

/** The address that opens a chat with the text typed in; nothing without a digit in the number. */
export function chatAddress(mobile: string | null | undefined, text: string): string | undefined {
  const digits = (mobile ?? '').replace(/\D/g, '');
  return digits ? `${CHAT}/${digits}?text=${encodeURIComponent(text)}` : undefined;
}
