import { QueryClient } from '@tanstack/react-query';

/** What was read and may be shown again; emptied when another user signs in. */
export const queryClient = new QueryClient();
