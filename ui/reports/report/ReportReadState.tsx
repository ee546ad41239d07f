import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';

interface Props {
  read: { data?: unknown; loading: boolean; failed: boolean; retry: () => unknown };
}

/** Covers the screen while a report is read, and says when that has failed. */
export function ReportReadState({ read }: Props) {
  if (read.loading) return <LoadingSpinner variant="screen" />;
  if (!read.failed) return null;
  if (!read.data) return <ReadFailed retry={read.retry} />;
  return <ReadStale retry={read.retry} />;
}
