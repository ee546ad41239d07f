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
  constructor(
    private rows: Table<SessionRow>,
    public accessSeconds: number,
    public refreshSeconds: number,
  ) {}

  start(userId: number) {
    return this.issue(userId, randomUUID());
  }

  userOf(accessToken: string): number | undefined {
    const [session] = this.rows.naming('accessHash', hash(accessToken));
    return session && session.accessUntil > Date.now() ? session.userId : undefined;
  }

  /** New tokens for a refresh token. The old ones serve a little longer: the answer may get lost on its way. */
  renew(refreshToken: string) {
    const session = this.byRefreshToken(refreshToken);
    if (!session) return undefined;
    const { id, userId, accessUntil, refreshUntil, signInId, isRenewed } = session;
    if (refreshUntil <= Date.now()) {
      this.rows.remove(id);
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
      .forEach(({ id }) => this.rows.remove(id));
  }

  endAllOf(userId: number, exceptAccessToken = '') {
    const kept = hash(exceptAccessToken);
    this.rows
      .of(userId)
      .filter((s) => s.accessHash !== kept)
      .forEach(({ id }) => this.rows.remove(id));
  }

  expire(alsoRefresh: boolean) {
    for (const { id } of this.rows.all())
      this.rows.update(id, alsoRefresh ? { accessUntil: 0, refreshUntil: 0 } : { accessUntil: 0 });
  }

  private byRefreshToken(refreshToken: string) {
    return this.rows.naming('refreshHash', hash(refreshToken))[0];
  }

  private issue(userId: number, signInId: string) {
    this.rows
      .of(userId)
      .filter((s) => s.refreshUntil < Date.now())
      .forEach(({ id }) => this.rows.remove(id));
    const token = newToken();
    const refreshToken = newToken();
    const now = Date.now();
    this.rows.add({
      userId,
      signInId,
      accessHash: hash(token),
      accessUntil: now + this.accessSeconds * 1000,
      refreshHash: hash(refreshToken),
      refreshUntil: now + this.refreshSeconds * 1000,
    });
    return { token, refreshToken };
  }
}
