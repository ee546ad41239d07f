import type { ReactNode } from 'react';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';

interface Props {
  read: { data?: unknown; loading: boolean; failed: boolean; retry: () => unknown };
  /** The report itself. Its zeros would pass for figures when nothing could be read. */
  children?: ReactNode;
}

/** Covers the screen while a report is read, and says when that has failed. */
export function ReportReadState({ read, children }: Props) {
  if (read.failed && !read.data) return <ReadFailed isCard retry={read.retry} />;
  return (
    <>
      {read.loading && <LoadingSpinner variant="screen" />}
      {read.failed && <ReadStale retry={read.retry} />}
      {children}
    </>
  );
}
