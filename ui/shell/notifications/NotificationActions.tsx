import CheckCheck from 'lucide-react/icons/check-check';
import Eye from 'lucide-react/icons/eye';
import type { UserNotification } from '@/core/types/userNotification';

interface Props {
  item: UserNotification;
  onMark: () => void;
}

/** Opens the screen that a notification is about, or only marks it read. */
export const NotificationActions = ({ item, onMark }: Props) => (
  <span className="notification-actions">
    {item.actionLink && (
      <a
        href={`#${item.actionLink}`}
        className="icon-button"
        title="Go to the action."
        aria-label={`Go to the action. ${item.title}`}
        onClick={onMark}
      >
        <Eye size={16} strokeWidth={1.6} aria-hidden />
      </a>
    )}
    <button
      type="button"
      className="icon-button"
      title="Mark As Read"
      aria-label={`Mark As Read ${item.title}`}
      onClick={onMark}
    >
      <CheckCheck size={16} strokeWidth={1.6} aria-hidden />
    </button>
  </span>
);
