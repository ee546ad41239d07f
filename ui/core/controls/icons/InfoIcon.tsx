import { OutlineIcon } from './OutlineIcon';

/** An "i" in a circle. */
export const InfoIcon = () => (
  <OutlineIcon size={16}>
    <circle cx="8" cy="8" r="6.75" />
    <path d="M8 7.5v3.25M8 5v.01" />
  </OutlineIcon>
);
