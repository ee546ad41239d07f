import { useEffect, useState } from 'react';

/** Whether something that is being waited for has taken longer than a moment. */
export function useIsLate(afterMs = 2000): boolean {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), afterMs);
    return () => clearTimeout(timer);
  }, [afterMs]);
  return isLate;
}
