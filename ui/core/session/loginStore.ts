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
const TOO_LATE = Symbol('too late');

let record: LoginRecord | undefined;
/** Somebody has signed in or out since the start. */
let hasChanged = false;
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
  hasChanged = true;
  record = next;
  keep();
  listeners.forEach((listener) => listener(record));
}

const isLoginRecord = (value: unknown): value is LoginRecord =>
  typeof value === 'object' && value !== null && typeof (value as LoginRecord).token === 'string';

async function readStored(): Promise<unknown> {
  const session = desktop()?.session;
  if (!session) return readJson(sessionStorage, STORAGE_KEY);
  const stored = session.get();
  const tooLate = new Promise((resolve) => setTimeout(() => resolve(TOO_LATE), HYDRATE_LIMIT_MS));
  const first = await Promise.race([stored, tooLate]);
  // A key store that asks for its password answers in its own time: nobody has to sign in again for that.
  if (first === TOO_LATE) void stored.then(takeLate, () => undefined);
  return first;
}

function takeLate(stored: unknown): void {
  if (record || hasChanged || !isLoginRecord(stored)) return;
  record = stored;
  listeners.forEach((listener) => listener(record));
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

/** For administrators who have changed their own record. */
export function changeOwnData({
  userName,
  fullName,
  role,
  roleId,
}: Pick<LoginRecord, 'userName' | 'fullName' | 'roleId'> & { role?: string }): void {
  if (record) change({ ...record, userName, fullName, roleId, role: role as LoginRecord['role'] });
}

/** For whoever has switched a feature of the firm: menus, tabs and screens follow at once. */
export function changeFeatureFlag(code: string, isOn: boolean): void {
  if (!record) return;
  const others = (record.featureFlags ?? []).filter((on) => on !== code);
  change({ ...record, featureFlags: isOn ? [...others, code] : others });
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
    if (!isLoginRecord(stored)) return;
    record = stored;
    listeners.forEach((listener) => listener(record));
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

export const getFeatureFlags = () => record?.featureFlags;
export const isAdmin = (): boolean => record?.role === 'Admin';
export const isSupervisor = (): boolean => record?.role === 'Supervisor';
export const isFeatureFlagOn = (code: FeatureFlagCode): boolean =>
  record?.featureFlags?.includes(code) ?? false;
