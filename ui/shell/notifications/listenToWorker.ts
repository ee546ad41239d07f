/*
 * Turns messages of the service worker into hash navigation, once the page agrees to be left.
 */
import { mayLeave } from '@/core/records/useAskBeforeBack';

interface WorkerMessage {
  type?: unknown;
  actionLink?: unknown;
}

/** Opens the routes that the service worker asks for; returns how to stop listening. */
export function listenToWorker(): () => void {
  const worker = 'serviceWorker' in navigator ? navigator.serviceWorker : undefined;
  const listen = async ({ data }: MessageEvent<WorkerMessage | null>) => {
    // Other messages, null data and an empty link are ignored.
    if (data?.type !== 'NAVIGATE' || typeof data.actionLink !== 'string' || !data.actionLink) return;
    if (await mayLeave()) window.location.hash = data.actionLink;
  };
  const hear = (event: MessageEvent<WorkerMessage | null>) => void listen(event);
  // `hear` is one fixed function, as removing a listener needs the same reference that was added.
  worker?.addEventListener('message', hear);
  return () => worker?.removeEventListener('message', hear);
}
