/*
 * Keeps passwords as `salt:hash`, both in hex, and checks one by deriving it again with the stored
 * salt. `passwordFault` judges the wording of a password and touches no hash.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

/**
 * Length and cost aren't stored beside the hash, so changing either makes the existing passwords
 * fail.
 */
const derive = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 4096 });

export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${derive(password, salt).toString('hex')}`;
}

export function isPassword(password: string, stored: string): boolean {
  const [salt, hash] = stored.split(':');
  if (!salt || !hash) return false;
  // `timingSafeEqual` throws on unequal lengths, so the stored hash must be 32 bytes.
  return timingSafeEqual(derive(password, salt), Buffer.from(hash, 'hex'));
}

export function passwordFault(password: string, userName: string): string | undefined {
  if (password.length < 8 || password.length > 15) return 'The password needs 8 to 15 characters.';
  if (!/[A-Z]/.test(password) || !/\d/.test(password))
    return 'The password needs an upper-case letter and a number.';
  return password.toLowerCase().includes(userName.toLowerCase())
    ? 'The password must not contain the user name.'
    : undefined;
}
