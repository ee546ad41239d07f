import { OutlineIcon } from '@/core/controls/icons/OutlineIcon';

/** The one icon of every document. */
export const AttachmentIcon = () => (
  <OutlineIcon size={24}>
    <path d="M3 7a2 2 0 0 1 2-2h4l2.2 2.5H19a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2z" />
    <path d="m9 12 3 3 3-3" />
  </OutlineIcon>
);
