import { Protocol, type Reply } from '../../../main/platform/chromium/Protocol';
import { putClockAhead } from '../../clock/putClockAhead.mjs';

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
const ahead = Number(process.env.TEST_CLOCK_AHEAD ?? 0);
Protocol.prototype.send = function (this: Protocol, method, params = {}, sessionId) {
  if (!browsers.includes(this)) browsers.push(this);
  // The windows' pages have the day of their host.
  const isForPage = method === 'Page.addScriptToEvaluateOnNewDocument' && !params.worldName;
  const source = ahead && isForPage ? { source: `(${putClockAhead})(${ahead});${params.source}` } : {};
  return send.call(this, method, { ...params, ...source }, sessionId);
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
