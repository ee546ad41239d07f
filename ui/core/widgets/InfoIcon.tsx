/** An "i" in a circle. */
export function InfoIcon() {
  // The dot of the letter is a stroke only 0.01 long, which the round line caps turn into a
  // visible point.
  return (
    <svg
      width="16"
      height="16"
      viewBox="0 0 16 16"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.5"
      strokeLinecap="round"
      aria-hidden
    >
      <circle cx="8" cy="8" r="6.75" />
      <path d="M8 7.5v3.25M8 5v.01" />
    </svg>
  );
}
