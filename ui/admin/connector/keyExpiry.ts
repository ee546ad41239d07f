import { addDays, endOfDay } from 'date-fns';
import { toInstant } from '@/core/format/dates';
import type { McpApiKey } from './connectorKeyService';

/** 0 stands for a key that never expires. */
export const EXPIRY_DAY_OPTIONS = [0, 30, 60, 90, 180, 365] as const;

/** The end of the last day, as the user's calendar has it. */
export const expiryFromDays = (days: number, now = new Date()): Date | null =>
  days ? endOfDay(addDays(now, days)) : null;

type KeyState = 'active' | 'revoked' | 'expired';

export function stateOf({ isActive, expiresOn }: Pick<McpApiKey, 'isActive' | 'expiresOn'>): KeyState {
  if (!isActive) return 'revoked';
  const end = toInstant(expiresOn)?.getTime() ?? Infinity;
  return end < Date.now() ? 'expired' : 'active';
}
