import { CalendarClock } from 'lucide-react';
import { useNavigate } from 'react-router';
import { appRoutes } from '@/core/tables/appRoutes';
import './linkCards.css';

/** Schedules that ended but still count as active make no tasks any more, and nobody notices. */
export function ExpiredSchedulersTile({ count }: { count: number }) {
  const navigate = useNavigate();
  if (count <= 0) return null;
  return (
    <button
      type="button"
      className="card link-card expired-schedulers tone-red"
      onClick={() => void navigate(appRoutes.Schedules)}
    >
      <CalendarClock size={20} aria-hidden />
      <span>
        <strong>{count}</strong> {count === 1 ? 'Scheduler' : 'Schedulers'} expired
      </span>
      <span>View →</span>
    </button>
  );
}
