/*
 * Sends numbered commands to the browser and settles each one's promise when a reply with the same
 * id comes back. Messages without an id are events and go to the listeners filed under their
 * session and event name. Attaching to a page yields the same two operations bound to that page's
 * session id, so all pages share one pair of pipes.
 */
import type { Readable, Writable } from 'node:stream';

type Params = Record<string, unknown>;
// The protocol's replies are far too many to type; each caller names the members it reads.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Reply = any;
type Listener = (params: Reply) => void;

interface Waiting {
  resolve: (reply: Reply) => void;
  reject: (reason: Error) => void;
}

/** Speaks the browser's remote protocol over its pipes: JSON texts, each ended by a zero byte. */
export class Protocol {
  private lastId = 0;
  private readonly waiting = new Map<number, Waiting>();
  private readonly listeners = new Map<string, Set<Listener>>();
  private rest: Buffer[] = [];

  constructor(
    private readonly toBrowser: Writable,
    fromBrowser: Readable,
  ) {
    fromBrowser.on('data', (chunk: Buffer) => this.read(chunk));
    fromBrowser.on('close', () => this.end());
    toBrowser.on('error', () => this.end());
  }

  send(method: string, params: Params = {}, sessionId?: string): Promise<Reply> {
    const id = ++this.lastId;
    return new Promise((resolve, reject) => {
      // Filed before the write, so that on a pipe that no longer takes data the call to end
      // rejects this promise too.
      this.waiting.set(id, { resolve, reject });
      if (this.toBrowser.writable)
        this.toBrowser.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
      else this.end();
    });
  }

  on(event: string, listener: Listener, sessionId = ''): () => void {
    // Events of the browser itself have an empty session, as in " Target.targetCreated"; dispatch
    // builds the same key.
    const key = `${sessionId} ${event}`;
    const listeners = this.listeners.get(key) ?? new Set();
    this.listeners.set(key, listeners.add(listener));
    return () => void listeners.delete(listener);
  }

  /** Begins to speak to one page; gives that page's part of the protocol. */
  async attach(targetId: string): Promise<Session> {
    const { sessionId } = await this.send('Target.attachToTarget', { targetId, flatten: true });
    return {
      send: (method, params) => this.send(method, params, sessionId as string),
      on: (event, listener) => this.on(event, listener, sessionId as string),
    };
  }

  /**
   * A chunk may end inside a message or hold several: after {"id":1 and then }\0{"id" one message
   * is dispatched and {"id" waits in rest. Bytes are joined before decoding, so a character split
   * between chunks stays whole.
   */
  private read(chunk: Buffer): void {
    let start = 0;
    for (let end = chunk.indexOf(0); end >= 0; end = chunk.indexOf(0, start)) {
      const text = Buffer.concat([...this.rest, chunk.subarray(start, end)]).toString();
      this.rest = [];
      start = end + 1;
      this.dispatch(JSON.parse(text) as Reply);
    }
    if (start < chunk.length) this.rest.push(chunk.subarray(start));
  }

  private dispatch({ id, result, error, method, params, sessionId }: Reply): void {
    if (id === undefined) {
      for (const listener of this.listeners.get(`${sessionId ?? ''} ${method}`) ?? []) listener(params);
      return;
    }
    const waiting = this.waiting.get(id as number);
    this.waiting.delete(id as number);
    if (error) waiting?.reject(new Error(String(error.message)));
    else waiting?.resolve(result);
  }

  /**
   * May run more than once, as both pipes can report the end; clearing the map leaves the later
   * runs nothing to reject.
   */
  private end(): void {
    const gone = new Error('The browser has closed.');
    for (const { reject } of this.waiting.values()) reject(gone);
    this.waiting.clear();
  }
}

export interface Session {
  send(method: string, params?: Params): Promise<Reply>;
  on(event: string, listener: Listener): () => void;
}
