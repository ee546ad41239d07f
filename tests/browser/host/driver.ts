import { Protocol, type Reply } from '../../../main/platform/chromium/Protocol';

/** Loaded into the host before its own code: lets a test speak to the browsers that the host started. */

export interface DriverCall {
  id: number;
  /** Counted in the order of their start: the main window's is 0, the portals' is the last, -1. */
  browser: number;
  method: string;
  params?: Record<string, unknown>;
  sessionId?: string;
}

const browsers: Protocol[] = [];
const send = Protocol.prototype.send;
Protocol.prototype.send = function (this: Protocol, ...args: Parameters<typeof send>) {
  if (!browsers.includes(this)) browsers.push(this);
  return send.apply(this, args);
};

process.on('message', ({ id, browser, method, params, sessionId }: DriverCall) => {
  const protocol = browsers.at(browser);
  const reply = protocol
    ? send.call(protocol, method, params, sessionId)
    : Promise.reject(new Error('No such browser.'));
  reply.then(
    (result: Reply) => process.send?.({ id, result }),
    (failure: Error) => process.send?.({ id, error: failure.message }),
  );
});
// Only the windows keep the host running.
process.channel?.unref();
