/*
 * Draws the controls beside a notification: a link if it has an actionLink, and a button that
 * marks it read. Both run onMark through the same useOneAtATime runner, so they share its state.
 */
import CheckCheck from 'lucide-react/icons/check-check';
import Eye from 'lucide-react/icons/eye';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { UserNotification } from '@/core/types/userNotification';

interface Props {
  item: UserNotification;
  onMark: () => Promise<void>;
}

/** Opens the screen that a notification is about, or only marks it read. */
export function NotificationActions({ item, onMark }: Props) {
  const marking = useOneAtATime();
  // The click handler doesn't wait for the marking, so the link leads on to its hash address
  // without waiting for onMark.
  const mark = () => void marking.run(onMark);
  return (
    <span className="notification-actions">
      {item.actionLink && (
        <a
          href={`#${item.actionLink}`}
          className="icon-button"
          title="Go to the action."
          aria-label={`Go to the action. ${item.title}`}
          onClick={mark}
        >
          <Eye size={16} strokeWidth={1.6} aria-hidden />
        </a>
      )}
      <button
        type="button"
        className="icon-button"
        title="Mark As Read"
        aria-label={`Mark As Read ${item.title}`}
        onClick={mark}
      >
        <CheckCheck size={16} strokeWidth={1.6} aria-hidden />
      </button>
    </span>
  );
}
