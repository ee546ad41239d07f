/**
 * Holds the choices for a risk's impact, with the colour and the written form of a stored value.
 */
const GREY = '#808080';

/** The stored values are compared letter for letter. */
export const riskImpacts: readonly { value: string; label: string; color?: string }[] = [
  { value: '', label: 'Select Impact' },
  { value: 'None', label: 'None', color: GREY },
  { value: 'low', label: 'Low', color: '#008000' },
  { value: 'medium', label: 'Medium', color: '#FFA500' },
  { value: 'high', label: 'High', color: '#FF0000' },
];

/**
 * A value without an exact match, such as 'Low', gets grey, and so does '', whose row has no
 * colour.
 */
export const getImpactColor = (impact: string): string =>
  riskImpacts.find(({ value }) => value === impact)?.color ?? GREY;

/**
 * Turns 'low' into 'Low'; an empty string stays empty.
 */
export const impactLabel = (impact: string): string => impact.charAt(0).toUpperCase() + impact.slice(1);
