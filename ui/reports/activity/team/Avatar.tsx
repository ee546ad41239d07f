import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { firstInitials } from '@/core/format/names';

/** The person whose name stands beside it. */
export const Avatar = ({ name }: { name: string }) => (
  <span aria-hidden="true">
    <UserHeadShot name={name} initialsOf={firstInitials} className="head-shot-30" />
  </span>
);
