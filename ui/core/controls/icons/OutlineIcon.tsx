import type { ReactNode } from 'react';

interface Props {
  size: number;
  /** Side of the square in which it is drawn. */
  box?: number;
  strokeWidth?: number;
  children: ReactNode;
}

/** A drawing of lines in the colour of the text around it. */
export const OutlineIcon = ({ size, box = size, strokeWidth = 1.5, children }: Props) => (
  <svg
    width={size}
    height={size}
    viewBox={`0 0 ${box} ${box}`}
    fill="none"
    stroke="currentColor"
    strokeWidth={strokeWidth}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {children}
  </svg>
);
