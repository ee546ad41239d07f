import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import type { AsyncEntry } from '@napi-rs/keyring';
import type { KeyStore } from './platform';

const IV_BYTES = 12;
const TAG_BYTES = 16;

/** Encrypts with a key that only the system's own key store keeps. */
export function systemKeyStore(account: string): KeyStore {
  let found: Promise<Buffer | undefined> | undefined;

  const key = async () => {
    found ??= readKey(account).catch(() => undefined);
    const value = await found;
    // A locked store may be open the next time.
    if (!value) found = undefined;
    return value;
  };
  const needKey = async () => {
    const value = await key();
    if (!value) throw new Error('The key store is not available.');
    return value;
  };

  return {
    available: async () => (await key()) !== undefined,
    encrypt: async (text) => {
      const iv = randomBytes(IV_BYTES);
      const cipher = createCipheriv('aes-256-gcm', await needKey(), iv);
      const body = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
      return Buffer.concat([iv, cipher.getAuthTag(), body]);
    },
    decrypt: async (bytes) => {
      const decipher = createDecipheriv('aes-256-gcm', await needKey(), bytes.subarray(0, IV_BYTES));
      decipher.setAuthTag(bytes.subarray(IV_BYTES, IV_BYTES + TAG_BYTES));
      return Buffer.concat([
        decipher.update(bytes.subarray(IV_BYTES + TAG_BYTES)),
        decipher.final(),
      ]).toString();
    },
  };
}

async function readKey(account: string): Promise<Buffer> {
  const { AsyncEntry } = await import('@napi-rs/keyring');
  // Named outright: left to itself the library falls back to a store that a reboot clears.
  const entry: AsyncEntry = new AsyncEntry('Kestrova', account, { linux: { store: 'secret-service' } });
  const kept = await entry.getSecret();
  if (kept) return Buffer.from(kept);
  const fresh = randomBytes(32);
  await entry.setSecret(fresh);
  return fresh;
}
