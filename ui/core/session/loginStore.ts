import { desktop } from '../desktop/desktopBridge';
import { readJson } from '../state/readJson';
import type { FeatureFlagCode } from '../tables/featureFlags';

/** The sign-in reply, kept whole. */
export interface LoginRecord {
  token: string;
  refreshToken: string;
  userName: string;
  userId: number;
  roleId?: number | null;
  role?: 'User' | 'Supervisor' | 'Admin';
  fullName?: string | null;
  profileUrl?: string | null;
  companyId: number;
  companyName?: string;
  companyEmail?: string;
  companyAddress?: string;
  featureFlags?: string[];
}

/** Without the desktop host the record lives as long as the browser's window. */
const STORAGE_KEY = 'kestrova.session';
const HYDRATE_LIMIT_MS = 5000;

let record: LoginRecord | undefined;
const listeners = new Set<(record: LoginRecord | undefined) => void>();

function keep(): void {
  const session = desktop()?.session;
  try {
    if (session) {
      const stored = record ? session.set(record) : session.clear();
      Promise.resolve(stored).catch(() => undefined);
    } else if (record) sessionStorage.setItem(STORAGE_KEY, JSON.stringify(record));
    else sessionStorage.removeItem(STORAGE_KEY);
  } catch {
    // A store that can't be written costs the stay signed in over a restart, nothing else.
  }
}

function change(next: LoginRecord | undefined): void {
  record = next;
  keep();
  listeners.forEach((listener) => listener(record));
}

const isLoginRecord = (value: unknown): value is LoginRecord =>
  typeof value === 'object' && value !== null && typeof (value as LoginRecord).token === 'string';

async function readStored(): Promise<unknown> {
  const session = desktop()?.session;
  if (!session) return readJson(sessionStorage, STORAGE_KEY);
  const tooLate = new Promise((resolve) => setTimeout(resolve, HYDRATE_LIMIT_MS));
  return Promise.race([session.get(), tooLate]);
}

export const getUserLoginData = (): LoginRecord | undefined => record;
export const setUserLoginData = (next: LoginRecord): void => change(next);
export const clearUserLoginData = (): void => change(undefined);

export function changeProfilePicData(url: string): void {
  if (record) change({ ...record, profileUrl: url });
}

/** The header and the messages to clients name the firm. */
export function changeCompanyData({
  name,
  email,
  address,
}: {
  name?: string;
  email?: string;
  address?: string;
}) {
  if (record) change({ ...record, companyName: name, companyEmail: email, companyAddress: address });
}

/** Tells of every change of the record; gives the function that ends it. */
export function onLoginChange(listener: (record: LoginRecord | undefined) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Brings the stored record back before the first screen is drawn; never fails. */
export async function hydrateSession(): Promise<void> {
  try {
    const stored = await readStored();
    if (isLoginRecord(stored)) record = stored;
  } catch {
    // An unreadable record means that nobody is signed in.
  }
}

export const getUserId = () => record?.userId;
export const getUserRoleId = () => record?.roleId ?? undefined;
export const getUserCompanyId = () => record?.companyId;
export const getUserName = () => record?.userName;
export const getUserFullName = () => record?.fullName ?? undefined;
export const getUserCompanyName = () => record?.companyName;
export const getUserCompanyEmail = () => record?.companyEmail;
export const getUserCompanyAddress = () => record?.companyAddress;
export const getUserPicUrl = () => record?.profileUrl ?? undefined;
export const getUserRefreshToken = () => record?.refreshToken;

export const isAdmin = (): boolean => record?.role === 'Admin';
export const isSupervisor = (): boolean => record?.role === 'Supervisor';
export const isFeatureFlagOn = (code: FeatureFlagCode): boolean =>
  record?.featureFlags?.includes(code) ?? false;
