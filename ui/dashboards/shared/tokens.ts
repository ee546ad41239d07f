/** The dashboards' colours by name; their values stand with the other tokens. */
export const C = {
  blue: 'var(--tone-blue)',
  blueBg: 'var(--tone-blue-bg)',
  blueBorder: 'var(--tone-blue-border)',
  green: 'var(--tone-green)',
  greenBg: 'var(--tone-green-bg)',
  greenBorder: 'var(--tone-green-border)',
  red: 'var(--tone-red)',
  redBg: 'var(--tone-red-bg)',
  redBorder: 'var(--tone-red-border)',
  amber: 'var(--tone-amber)',
  amberBg: 'var(--tone-amber-bg)',
  amberBorder: 'var(--tone-amber-border)',
  purple: 'var(--tone-purple)',
  purpleBg: 'var(--tone-purple-bg)',
  purpleBorder: 'var(--tone-purple-border)',
  grey: 'var(--tone-grey)',
} as const;

/** The class that sets the colours of a figure: `--tone`, its light ground and its border. */
export type Tone = 'blue' | 'green' | 'red' | 'amber' | 'purple' | 'cyan' | 'grey';
export const toneClass = (tone: Tone) => `tone-${tone}`;

export const TIERS = ['Bronze', 'Silver', 'Gold', 'Platinum', 'Diamond'] as const;
export const TIER_COLORS = ['#c2823a', '#9aa3ad', '#e0b13c', '#9fb0c4', '#79b4d8'] as const;
/** The points at which each tier begins, and one entry beyond the last. */
export const TIER_POINTS = [0, 500, 1000, 3000, 6000, Infinity] as const;
/** Ranks 1 to 3. */
export const MEDAL_COLORS = [
  { bg: '#f6c344', c: '#5a4a17' },
  { bg: '#cdd3db', c: '#3f4654' },
  { bg: '#e0a878', c: '#5a3a1c' },
] as const;

export const tabStyle = (active: boolean) => (active ? 'dash-tab active' : 'dash-tab');
export const pillStyle = (active: boolean) => (active ? 'dash-pill active' : 'dash-pill');
