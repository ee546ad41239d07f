/**
 * A plus sign in the text's colour and size, hidden from screen readers.
 */
export const PlusSvg = () => (
  <svg width="1em" height="1em" viewBox="0 0 16 16" fill="currentColor" aria-hidden>
    <path d="M7 2h2v5h5v2H9v5H7V9H2V7h5z" />
  </svg>
);
