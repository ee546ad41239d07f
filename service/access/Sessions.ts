import { createHash, randomBytes, randomUUID } from 'node:crypto';
import type { SessionRow } from '../store/rows';
import type { Table } from '../store/Table';

export const ACCESS_SECONDS = 60 * 60;
/** How long a refresh token serves again when the answer to its renewal was lost. */
const GRACE_SECONDS = 2 * 60;
export const REFRESH_SECONDS = 30 * 24 * 60 * 60;

const hash = (token: string) => createHash('sha256').update(token).digest('hex');
const newToken = () => randomBytes(32).toString('base64url');

/** Issues, checks, renews and revokes the tokens of signed-in users. */
export class Sessions {
  private byAccess = new Map<string, number>();
  private byRefresh = new Map<string, number>();

  constructor(
    private rows: Table<SessionRow>,
    public accessSeconds: number,
    public refreshSeconds: number,
  ) {
    this.index();
  }

  /** To be called again when the rows were exchanged. */
  index() {
    this.byAccess = new Map(this.rows.all().map((s) => [s.accessHash, s.id]));
    this.byRefresh = new Map(this.rows.all().map((s) => [s.refreshHash, s.id]));
  }

  start(userId: number) {
    return this.issue(userId, randomUUID());
  }

  userOf(accessToken: string): number | undefined {
    const session = this.rows.get(this.byAccess.get(hash(accessToken)) ?? 0);
    return session && session.accessUntil > Date.now() ? session.userId : undefined;
  }

  /** New tokens for a refresh token. The old ones serve a little longer: the answer may get lost on its way. */
  renew(refreshToken: string) {
    const session = this.byRefreshToken(refreshToken);
    if (!session) return undefined;
    const { id, userId, accessUntil, refreshUntil, signInId, isRenewed } = session;
    if (refreshUntil <= Date.now()) {
      this.end(session);
      return undefined;
    }
    const graceEnd = Date.now() + GRACE_SECONDS * 1000;
    if (!isRenewed)
      this.rows.update(id, {
        isRenewed: true,
        accessUntil: Math.min(accessUntil, graceEnd),
        refreshUntil: Math.min(refreshUntil, graceEnd),
      });
    return { userId, ...this.issue(userId, signInId) };
  }

  /** Ends the whole sign-in, with the tokens that a renewal has replaced. */
  revoke(refreshToken: string) {
    const session = this.byRefreshToken(refreshToken);
    if (!session) return;
    this.rows
      .of(session.userId)
      .filter((s) => s.signInId === session.signInId)
      .forEach((s) => this.end(s));
  }

  endAllOf(userId: number, exceptAccessToken = '') {
    const kept = hash(exceptAccessToken);
    this.rows
      .of(userId)
      .filter((s) => s.accessHash !== kept)
      .forEach((s) => this.end(s));
  }

  expire(alsoRefresh: boolean) {
    for (const { id } of this.rows.all())
      this.rows.update(id, alsoRefresh ? { accessUntil: 0, refreshUntil: 0 } : { accessUntil: 0 });
  }

  private byRefreshToken(refreshToken: string) {
    return this.rows.get(this.byRefresh.get(hash(refreshToken)) ?? 0);
  }

  private issue(userId: number, signInId: string) {
    this.rows
      .of(userId)
      .filter((s) => s.refreshUntil < Date.now())
      .forEach((s) => this.end(s));
    const token = newToken();
    const refreshToken = newToken();
    const now = Date.now();
    const session = this.rows.add({
      userId,
      signInId,
      accessHash: hash(token),
      accessUntil: now + this.accessSeconds * 1000,
      refreshHash: hash(refreshToken),
      refreshUntil: now + this.refreshSeconds * 1000,
    });
    this.byAccess.set(session.accessHash, session.id);
    this.byRefresh.set(session.refreshHash, session.id);
    return { token, refreshToken };
  }

  private end(session: SessionRow) {
    this.byAccess.delete(session.accessHash);
    this.byRefresh.delete(session.refreshHash);
    this.rows.remove(session.id);
  }
}
