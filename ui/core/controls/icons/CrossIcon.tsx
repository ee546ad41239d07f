import { OutlineIcon } from './OutlineIcon';

/** The cross of close buttons. */
export const CrossIcon = () => (
  <OutlineIcon size={18} box={24} strokeWidth={1.75}>
    <path d="M6 6l12 12M18 6 6 18" />
  </OutlineIcon>
);
