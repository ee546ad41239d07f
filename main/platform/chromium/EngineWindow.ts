/*
 * Holds the state that a window has from its start to its end. A subclass fills in page and frame
 * as it opens; until then, sending, focusing and size reports have no effect. Messages from the
 * page go on to answerPage, except for size reports, which set the least size of the frame.
 */
import type { Channel } from '../ipcChannels';
import type { HostWindow } from '../platform';
import type { HostPage, PageMessage } from './hostPage';
import type { WindowFrame } from './windowFrame';

export type AnswerPage = (message: PageMessage, caller: HostWindow) => unknown;

/** What both kinds of windows share: their page, their frame and their end. */
export abstract class EngineWindow implements HostWindow {
  abstract readonly ready: Promise<void>;
  closed = false;
  hasCrashed = false;
  /**
   * Allows the close until someone puts a rule of their own here.
   */
  mayClose: HostWindow['mayClose'] = () => true;
  protected page: HostPage | undefined;
  protected frame: WindowFrame | undefined;
  private readonly closedListeners: (() => void)[] = [];

  constructor(private readonly answerPage: AnswerPage) {}

  abstract close(): void;

  onClosed(listener: () => void): void {
    this.closedListeners.push(listener);
  }

  send(channel: Channel, payload?: unknown): void {
    if (!this.closed) this.page?.send(channel, payload);
  }

  focus(): void {
    this.frame?.focus().catch(() => undefined);
  }

  protected onMessage(message: PageMessage): unknown {
    if (message.channel !== 'window:resized') return this.answerPage(message, this);
    const { width, height } = message.payload as { width: number; height: number };
    this.frame?.keepLeastSize({ width, height }).catch(() => undefined);
    return undefined;
  }

  protected end(): void {
    if (this.closed) return;
    // Set before the listeners run, so a further call of end does nothing and a listener can no
    // longer send to the page.
    this.closed = true;
    for (const listener of this.closedListeners) listener();
  }
}
