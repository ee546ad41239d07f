/** The cross of close buttons. */
export function CrossIcon({ size = 18 }: { size?: number }) {
  // The view box stays 24 by 24 whatever the size, so the stroke grows and shrinks along with the
  // cross.
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.75"
      aria-hidden
    >
      <path d="M6 6l12 12M18 6 6 18" strokeLinecap="round" />
    </svg>
  );
}
