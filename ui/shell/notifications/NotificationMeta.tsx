/*
 * Puts the category's coloured pill beside the creation day, for the panel's rows and the full
 * list's alike; callers look up colour and label beforehand, and the date arrives as text.
 */
import Clock3 from 'lucide-react/icons/clock-3';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import './NotificationMeta.css';

interface Props {
  color: string;
  label: string;
  createDate: string;
}

/** What kind of notification it is, and its day. */
export const NotificationMeta = ({ color, label, createDate }: Props) => (
  <span className="notification-meta">
    <StatusColourPill color={color} label={label} />
    <Clock3 size={13} strokeWidth={1.7} aria-hidden />
    {localDateFormat(toInstant(createDate))}
  </span>
);
