import { useEffect } from 'react';
import { useLocation, useNavigate, type Location } from 'react-router';
import { hasLeft } from './hasLeft';

/** Leads on from an address that shows no page, unless the user has gone elsewhere meanwhile. */
export function Redirect({ to, state }: { to: string; state?: { from: Location } }) {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  useEffect(() => {
    if (!hasLeft(pathname + search)) void navigate(to, { replace: true, state });
  });
  return null;
}
