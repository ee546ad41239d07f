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
