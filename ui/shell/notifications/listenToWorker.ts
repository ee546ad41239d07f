interface WorkerMessage {
  type?: unknown;
  actionLink?: unknown;
}

/** Opens the routes that the service worker asks for; returns how to stop listening. */
export function listenToWorker(): () => void {
  const worker = 'serviceWorker' in navigator ? navigator.serviceWorker : undefined;
  const listen = ({ data }: MessageEvent<WorkerMessage | null>) => {
    if (data?.type === 'NAVIGATE' && typeof data.actionLink === 'string' && data.actionLink)
      window.location.hash = data.actionLink;
  };
  worker?.addEventListener('message', listen);
  return () => worker?.removeEventListener('message', listen);
}
