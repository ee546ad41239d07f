import { mayReview } from '@/core/rules/mayReview';
import type { Sessions } from '../access/Sessions';
import type { Deletables } from '../deletions/Deletion';
import { allowedClients } from '../store/allowedClients';
import type { Tables } from '../store/Database';
import type { FileStore } from '../store/FileStore';
import type { ClientRow, CompanyRow, TaskRow, UserRow } from '../store/rows';
import type { Transaction } from '../store/makeTransaction';
import type { Rows } from '../store/Table';
import type { FirstAnswers } from './FirstAnswers';
import type { RequestBody, UploadedFile } from './readBody';
import { notFound, Refusal, refuse } from './reply';
import type { Switches } from './Switches';

export interface Services {
  tables: Tables;
  sessions: Sessions;
  firstAnswers: FirstAnswers;
  files: FileStore;
  switches: Switches;
  transaction: Transaction;
  deletions: Deletables;
}

interface Parts {
  params: Record<string, string>;
  query: URLSearchParams;
  content: RequestBody;
  token: string;
  /** Where the caller reaches the service, such as "http://127.0.0.1:5181". */
  origin: string;
  /** The web page that asks, as "http://127.0.0.1:5181"; none for the desktop window. */
  page?: string;
}

const FILE_PATH = /^https?:\/\/[^/]+(\/api\/files\/.+)$/;

/** Who does something in which firm: the user of a request, or the scheduler. */
export type Actor = Pick<Call, 'tables' | 'companyId' | 'user'> &
  Partial<Pick<Call, 'maySeeClient' | 'maySeeTask'>>;

/** One request as the operations see it. */
export class Call {
  readonly tables: Tables;
  readonly params: Record<string, string>;
  readonly content: RequestBody;
  readonly token: string;
  private queries: Map<string, string>;
  private signedIn: UserRow | undefined;
  /** The chosen clients that the user sees; nothing for all of them, as when none was chosen. */
  readonly onlyClients?: ReadonlySet<number>;

  constructor(
    readonly services: Services,
    private parts: Parts,
  ) {
    this.tables = services.tables;
    this.params = parts.params;
    this.content = parts.content;
    this.token = parts.token;
    this.queries = new Map([...parts.query].map(([name, value]) => [name.toLowerCase(), value]));
    this.signedIn = this.tables.users.get(services.sessions.userOf(parts.token) ?? 0);
    this.onlyClients = allowedClients(this.signedIn);
  }

  get ownOrigin() {
    return this.parts.origin;
  }
  get page() {
    return this.parts.page;
  }
  get isSignedIn() {
    return !!this.signedIn;
  }
  get user(): UserRow {
    if (!this.signedIn) throw new Refusal(401, { success: false, errorMessage: 'Please sign in.' });
    return this.signedIn;
  }
  get company(): CompanyRow {
    return this.tables.companies.get(this.user.companyId) ?? notFound();
  }
  get companyId() {
    return this.user.companyId;
  }
  isOn(flag: string) {
    return this.company.featureFlags.includes(flag);
  }

  /** Carries out what came under this id, unless it came before: its first answer is given again. */
  async once(address: string, requestId: string | undefined, work: () => unknown): Promise<unknown> {
    if (!requestId || this.services.switches.strict) return work();
    return this.services.firstAnswers.once(this.user.id, address, requestId, work);
  }

  id(name = 'id'): number {
    return Number(this.params[name]);
  }
  /** A query value, its name without regard to letter case. */
  query(name: string): string | undefined {
    return this.queries.get(name.toLowerCase()) || undefined;
  }
  queryId(name = 'id'): number {
    return Number(this.query(name)) || 0;
  }
  queryIds(name: string): Set<number> | undefined {
    const ids = this.query(name)?.split(',').map(Number).filter(Boolean);
    return ids?.length ? new Set(ids) : undefined;
  }
  get body(): Record<string, unknown> {
    const { json, fields } = this.content;
    return json && typeof json === 'object' ? (json as Record<string, unknown>) : fields;
  }
  get file(): UploadedFile {
    return this.content.files[0] ?? refuse('Please choose a file.');
  }

  /** A record of the caller's own company and clients; another one is as good as absent. */
  own<T extends { id: number; companyId: number; clientId?: number | null }>(table: Rows<T>, id: number): T {
    const row = table.get(id);
    if (row?.companyId !== this.companyId) notFound();
    return row.clientId && !this.maySeeClient(row.clientId) ? notFound() : row;
  }
  maySeeClient(clientId: number): boolean {
    return this.onlyClients?.has(clientId) ?? true;
  }
  /** What is for "All Users", whose id is 0, is everybody's. */
  isMe(userId: number): boolean {
    return userId === this.user.id || userId === 0;
  }
  /** "All Reviewers", whose id is 0, are those whom a review may be given. */
  isReviewer(userId: number): boolean {
    return userId === this.user.id || (userId === 0 && mayReview(this.user));
  }
  /** Whether the user made it or works on it. */
  isOwnTask({ createdBy, taskAssignees, taskReviewers }: TaskRow): boolean {
    return (
      createdBy === this.user.id ||
      taskAssignees.some(({ assigneeId }) => this.isMe(assigneeId)) ||
      taskReviewers.some(({ reviewerId }) => this.isReviewer(reviewerId))
    );
  }
  maySeeTask(task: TaskRow): boolean {
    if (task.clientId) return this.maySeeClient(task.clientId);
    return !this.onlyClients || this.isOwnTask(task);
  }
  client(id: number): ClientRow {
    const client = this.own(this.tables.clients, id);
    return this.maySeeClient(id) ? client : notFound();
  }
  task(id: number): TaskRow {
    const task = this.own(this.tables.tasks, id);
    return this.maySeeTask(task) ? task : notFound();
  }
  /** The task that something is added to. Its writer may not know yet that a colleague has deleted it. */
  taskToAddTo(id: number, advice = ''): TaskRow {
    const task = this.tables.tasks.get(id);
    if (task?.companyId === this.companyId && this.maySeeTask(task)) return task;
    refuse(`Task ${id} does not exist any more. ${advice}`.trim());
  }

  async store(file: UploadedFile): Promise<string> {
    return this.services.files.save({ name: file.fileName, type: file.type, bytes: file.bytes });
  }
  fileUrl(fileId: string, name: string) {
    return `${this.parts.origin}/api/files/${fileId}/${encodeURIComponent(name || 'file')}`;
  }
  /** Addresses of our own files are kept without host and port, which may change between two starts. */
  shorten(url: string) {
    return FILE_PATH.exec(url)?.[1] ?? url;
  }
  lengthen(url: string) {
    return url.startsWith('/api/files/') ? this.parts.origin + url : url;
  }
}
