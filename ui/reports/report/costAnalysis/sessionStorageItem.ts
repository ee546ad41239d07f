import { readJson } from '@/core/state/readJson';

/** What the reports keep as long as the window is open. */
export const storageKeys = { costAnalysisTimesheet: 'costAnalysis_isTimesheet' } as const;

export const getSessionStorageItem = <T>(key: string, otherwise: T): T =>
  (readJson(sessionStorage, key) as T | undefined) ?? otherwise;

export function setSessionStorageItem(key: string, value: unknown): void {
  try {
    sessionStorage.setItem(key, JSON.stringify(value));
  } catch {
    // A full store costs the choice, nothing else.
  }
}
