import { useState, type CSSProperties } from 'react';
import { avatarColorOf } from '@/core/format/avatars';
import { getInitials } from '@/core/format/names';
import { useFaceName } from '@/core/lookups/useFaceName';
import './UserHeadShot.css';

interface Props {
  name: string | null | undefined;
  profilePic?: string | null;
  /** Where a screen shortens names in its own way. */
  initialsOf?: (name: string) => string;
  /** Size of the disc: "head-shot-" and 8, 20, 22, 25, 30 or 40. */
  className?: string;
}

/** A person's picture or, without one, initials; the same name has the same colour on every screen. */
export function UserHeadShot({
  name,
  profilePic,
  initialsOf = getInitials,
  className = 'head-shot-25',
}: Props) {
  const [failedPic, setFailedPic] = useState<string>();
  const face = useFaceName(name ?? '');
  const colour = face.trim() ? ({ '--person': avatarColorOf(face) } as CSSProperties) : undefined;
  return (
    <span className={`head-shot ${className}`} style={colour}>
      {profilePic && profilePic !== failedPic ? (
        <img src={profilePic} alt={`${name ?? ''}'s profile`} onError={() => setFailedPic(profilePic)} />
      ) : (
        initialsOf(face)
      )}
    </span>
  );
}
