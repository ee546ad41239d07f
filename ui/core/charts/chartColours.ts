/** The few colours of all charts. One that comes with the data (a status) may be any colour text. */
export const chartColours = {
  blue: 'var(--tone-blue)',
  green: 'var(--tone-green)',
  amber: 'var(--tone-amber)',
  red: 'var(--tone-red)',
  purple: 'var(--tone-purple)',
  grey: 'var(--tone-grey)',
} as const;

const order = Object.values(chartColours);

/** The colour of the series at that place, when the caller names none. */
export const colourAt = (index: number): string => order[index % order.length]!;

/** A drawing area knows no style variables: the value that "var(--name)" stands for. */
export function drawnColour(colour: string): string {
  const name = /^var\((--[\w-]+)\)$/.exec(colour)?.[1];
  return name ? getComputedStyle(document.documentElement).getPropertyValue(name).trim() : colour;
}
