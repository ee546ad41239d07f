import { PRIMARY, stateColors } from '../parts/activityStates';
import './people.css';

const palette = [
  PRIMARY,
  stateColors.Working,
  stateColors.Idle,
  stateColors.Break,
  'var(--activity-pink)',
  stateColors.Paused,
];

/** The same name always has the same colour. */
export function avatarOf(name: string) {
  const sum = [...name].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  const words = name.split(/\s+/).filter(Boolean).slice(0, 2);
  return {
    color: palette[sum % palette.length],
    initials: words.map((word) => ([...word][0] ?? '').toUpperCase()).join(''),
  };
}

export function Avatar({ name, size = 32 }: { name: string; size?: number }) {
  const { color, initials } = avatarOf(name);
  return (
    <span
      className="activity-avatar"
      aria-hidden="true"
      style={{ '--accent': color, width: size, height: size, fontSize: size * 0.38 } as object}
    >
      {initials}
    </span>
  );
}
