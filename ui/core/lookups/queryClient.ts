import { notifyManager, QueryClient } from '@tanstack/react-query';

/** What was read and may be shown again; emptied when another user signs in. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // The firm's server may stand in the office: what the system says about the internet must not hold up a read.
    queries: { networkMode: 'always', refetchOnReconnect: true },
  },
});
// What was read is drawn at once, not after the browser's next pause.
notifyManager.setScheduler(queueMicrotask);
