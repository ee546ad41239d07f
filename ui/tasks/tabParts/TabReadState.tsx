/*
 * Chooses what to show from the state of a read, in a fixed order: data wins over a failure, and a
 * failure over loading. A failed reload thus leaves a list that is already there alone.
 */
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import './TabReadState.css';

interface Props {
  read: { data?: unknown; loading: boolean; failed: boolean; reload: () => unknown };
}

/** Stands where a tab's list will be, until there is one. */
export function TabReadState({ read: { data, loading, failed, reload } }: Props) {
  // Null counts as data; only undefined means that nothing was read.
  if (data !== undefined) return null;
  if (failed) return <ReadFailed retry={() => void reload()} />;
  return (
    loading && (
      <div className="tab-read-waiting">
        <LoadingSpinner variant="inline" />
      </div>
    )
  );
}
