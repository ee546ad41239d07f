import { UserHeadShot } from '@/core/controls/display/UserHeadShot';

/** The person whose name stands beside it. */
export const Avatar = ({ name }: { name: string }) => (
  <span aria-hidden="true">
    <UserHeadShot name={name} className="head-shot-30" />
  </span>
);
