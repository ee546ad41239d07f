/*
 * Places a script in each new document of one page and relays JSON messages between that page and
 * onMessage. Requests arrive through the kestrovaHost binding; replies and pushed messages return
 * by evaluating kestrovaReceive in a chosen context. A map of live contexts, kept current by the
 * engine's events, settles which document may take part. Linking has to finish before the page
 * loads, since the script enters only documents created afterwards.
 */
import { hostFile } from '../hostFile';
import type { Session } from './Protocol';

const readScript = (name: string) => hostFile(`platform/chromium/page/${name}`).toString();
const BRIDGE = readScript('bridge.js');
const PORTAL_VIEW = readScript('portalView.js');
const SITE_SCRIPT = readScript('siteScript.js');

export interface PageMessage {
  id?: number;
  channel: string;
  payload?: unknown;
}

interface Context {
  id: number;
  uniqueId: string;
  origin: string;
  auxData: { frameId: string; isDefault: boolean };
}

export interface HostPage {
  /** The page is there and its scripts may be reached. */
  send(channel: string, payload?: unknown): void;
}

interface HostPageOptions {
  session: Session;
  /** The page's target, which is also the id of its top frame. */
  targetId: string;
  origin: string;
  kind: 'main' | 'development' | 'portal';
  /** Answers a request, or takes a one-way message. */
  onMessage: (message: PageMessage) => unknown;
}

/** Puts the bridge into a page of our own and carries its messages. */
export async function linkHostPage(options: HostPageOptions): Promise<HostPage> {
  const { session, targetId, origin, kind, onMessage } = options;
  const contexts = new Map<number, Context>();

  // Holds only for the top frame's main world at the expected origin, so calls from embedded
  // frames, isolated worlds or foreign pages are dropped.
  const isOwnPage = (context: Context | undefined): context is Context =>
    context?.auxData.isDefault === true && context.auxData.frameId === targetId && context.origin === origin;

  // By the unique id of the asking document: a reply must not reach the page that comes after it.
  const hand = (context: Context, message: object) =>
    void session
      .send('Runtime.evaluate', {
        expression: `kestrovaReceive(${JSON.stringify(JSON.stringify(message))})`,
        uniqueContextId: context.uniqueId,
      })
      .catch(() => undefined);

  // The listeners come before Runtime.enable, which at once reports the contexts that already
  // exist.
  session.on('Runtime.executionContextCreated', ({ context }) =>
    contexts.set(context.id as number, context as Context),
  );
  session.on('Runtime.executionContextDestroyed', ({ executionContextId }) =>
    contexts.delete(executionContextId as number),
  );
  session.on('Runtime.executionContextsCleared', () => contexts.clear());
  session.on('Runtime.bindingCalled', ({ name, payload, executionContextId }) => {
    const context = contexts.get(executionContextId as number);
    if (name !== 'kestrovaHost' || !isOwnPage(context)) return;
    const message = JSON.parse(payload as string) as PageMessage;
    // A message without an id is one-way: it is still handled, but its result goes nowhere.
    void answer(message).then(
      (reply) => message.id !== undefined && hand(context, { id: message.id, ...reply }),
    );
  });

  // Turns a failure into an error text, which rejects the asking promise in the page, so this
  // promise itself doesn't reject.
  const answer = async (message: PageMessage) => {
    try {
      return { payload: await onMessage(message) };
    } catch (failure) {
      return { error: failure instanceof Error ? failure.message : 'The host could not answer.' };
    }
  };

  // The link is undefined in frames and at foreign origins, where no portal view is installed. The
  // site script travels as a string literal, for the view to inject later.
  const view =
    kind === 'portal'
      ? `${PORTAL_VIEW}
if (link) installPortalView(link, ${JSON.stringify(SITE_SCRIPT)});`
      : '';
  const install = `const link = installBridge(${JSON.stringify(origin)}, ${JSON.stringify(kind)});`;
  // The outer braces form a block that keeps link out of the page's global names.
  const source = `{${BRIDGE}
${install}
${view}}`;
  await Promise.all([
    session.send('Page.enable'),
    session.send('Runtime.enable'),
    session.send('Runtime.addBinding', { name: 'kestrovaHost' }),
    session.send('Page.addScriptToEvaluateOnNewDocument', { source }),
  ]);

  return {
    send: (channel, payload) => {
      // With no matching document at the moment, the message is lost; nothing is queued.
      for (const context of contexts.values()) if (isOwnPage(context)) hand(context, { channel, payload });
    },
  };
}
