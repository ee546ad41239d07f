import type { HttpReply } from '../http/httpHelper';
import { useLatestRead } from '../hooks/useLatestRead';

/** Reads a list for a `RecordPage`. Anything but a list is a failed read, never an empty one. */
export const useRecordList = <T>(read: () => HttpReply<T[]>, key: string | number | null = 'all') =>
  useLatestRead(key, async () => {
    const body = (await read())?.data;
    return Array.isArray(body) ? body : undefined;
  });

/** What a page needs to know of its read; a shared lookup has the same fields. */
export interface RecordRead<T> {
  data: T[] | undefined;
  failed: boolean;
  reload: () => unknown;
}
