/**
 * Draws a rate as a bar, full from 100 per cent up.
 */
export const CollectionBar = ({ rate }: { rate: number }) => (
  <span className="collection-bar" aria-hidden>
    <span style={{ width: `${Math.min(100, rate)}%` }} />
  </span>
);
