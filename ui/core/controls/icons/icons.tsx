import { legendIcons } from './legendIcons';
import { OutlineIcon } from './OutlineIcon';

/** A banknote. */
export const CostIcon = () => (
  <OutlineIcon size={20}>
    <rect x="2" y="4.5" width="16" height="11" rx="2" />
    <circle cx="10" cy="10" r="2.25" />
    <path d="M5 9v2M15 9v2" />
  </OutlineIcon>
);

/** A stopwatch. */
export const ClockIcon = () => (
  <OutlineIcon size={20}>
    <circle cx="10" cy="11.5" r="6.75" />
    <path d="M10 8v3.5M8 2h4" />
  </OutlineIcon>
);

/** A nut. */
export const SettingsIcon = () => (
  <OutlineIcon size={16}>
    <path d="M5 2h6a1 1 0 0 1 .87.5l2.8 5a1 1 0 0 1 0 1l-2.8 5a1 1 0 0 1-.87.5H5a1 1 0 0 1-.87-.5l-2.8-5a1 1 0 0 1 0-1l2.8-5A1 1 0 0 1 5 2z" />
    <circle cx="8" cy="8" r="2.25" />
  </OutlineIcon>
);

/** Two people, one behind the other. */
export const TeamVIewIcon = () => (
  <OutlineIcon size={16}>
    <circle cx="6" cy="5" r="2.5" />
    <path d="M1.25 13.5a4.75 4.75 0 0 1 9.5 0M10.5 2.7a2.5 2.5 0 0 1 0 4.6M12.5 9.6a4.75 4.75 0 0 1 2.25 3.9" />
  </OutlineIcon>
);

/** Clock hands in an arrow that turns back. */
export const RequestIcon = () => (
  <svg width="14" height="12" viewBox="0 0 14 12" fill="currentColor" aria-hidden>
    <path d="M8 0a6 6 0 0 0-6 6H0l2.75 3L5.5 6h-2A4.5 4.5 0 1 1 5 9.35L3.95 10.42A6 6 0 1 0 8 0zM7.3 3v3.42l2.9 1.74.65-1.07L8.55 5.7V3z" />
  </svg>
);

/** A speech bubble with a dot. */
export const CommentIcon = () => (
  <svg width="16" height="12" viewBox="0 0 24 24" fill="currentColor" aria-hidden>
    <path d="M12.5 3H4a3 3 0 0 0-3 3v17l5-4.5h14a3 3 0 0 0 3-3v-4.1A6.5 6.5 0 0 1 12.5 3z" />
    <circle cx="19" cy="5" r="4" />
  </svg>
);

/** A telephone handset. */
export const CallIcon = () => (
  <svg width="16" height="12" viewBox="0 0 24 24" fill="currentColor" aria-hidden>
    <path d={legendIcons.call.path} />
  </svg>
);
