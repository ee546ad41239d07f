import type { TextKey } from './textKey';

/** The key families whose last part is a word that the server sends. */
type Family = 'activity.' | 'leadCalls.errors.' | 'zohoBooks.status_' | 'zohoInvoice.status_';

/** The key for a word from the server; for a word without a text the look-up shows its default text or the key. */
export const serverTextKey = (family: Family, word: string) => `${family}${word}` as TextKey;
