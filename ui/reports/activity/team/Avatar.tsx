import { UserHeadShot } from '@/core/controls/display/UserHeadShot';

/** The first letters of the first two words. */
export const initialsOfPerson = (name: string): string =>
  name
    .split(/\s+/)
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => ([...word][0] ?? '').toUpperCase())
    .join('');

/** The person whose name stands beside it. */
export const Avatar = ({ name }: { name: string }) => (
  <span aria-hidden="true">
    <UserHeadShot name={name} initials={initialsOfPerson(name)} className="head-shot-30" />
  </span>
);
