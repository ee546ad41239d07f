import { useState } from 'react';
import { getInitials } from '@/core/format/names';
import './UserHeadShot.css';

interface Props {
  name: string | null | undefined;
  profilePic?: string | null;
  /** Size of the disc: "head-shot-" and 8, 20, 25, 30 or 40. */
  className?: string;
}

/** A person's picture or, without one, initials. */
export function UserHeadShot({ name, profilePic, className = 'head-shot-25' }: Props) {
  const [failedPic, setFailedPic] = useState<string>();
  return (
    <span className={`head-shot ${className}`}>
      {profilePic && profilePic !== failedPic ? (
        <img src={profilePic} alt={`${name ?? ''}'s profile`} onError={() => setFailedPic(profilePic)} />
      ) : (
        getInitials(name)
      )}
    </span>
  );
}
