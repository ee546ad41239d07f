import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { useIsNear } from '../../hooks/useIsNear';

const AT_ONCE = 50;

function End({ onNear }: { onNear: () => void }) {
  const end = useRef<HTMLLIElement>(null);
  const { isNear } = useIsNear(end, false);
  const reach = useEffectEvent(onNear);
  useEffect(() => {
    if (isNear) reach();
  }, [isNear]);
  return <li ref={end} aria-hidden />;
}

interface Props<T> {
  rows: readonly T[];
  draw: (row: T) => ReactNode;
}

/** The first entries of a long `ul`; more are drawn as its end comes into sight. */
export function GrowingRows<T>({ rows, draw }: Props<T>) {
  const [count, setCount] = useState(AT_ONCE);
  return (
    <>
      {rows.slice(0, count).map(draw)}
      {rows.length > count && <End key={count} onNear={() => setCount(count + AT_ONCE)} />}
    </>
  );
}
