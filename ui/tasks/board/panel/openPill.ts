import type { Dispatch, SetStateAction } from 'react';

/** Which pill's list is open: one at most in the whole panel. */
export interface OpenPill {
  openPill?: string;
  setOpenPill: Dispatch<SetStateAction<string | undefined>>;
}

/** The press outside one pill may be the press on another. */
export const togglePill = (name: string) => (open: string | undefined) => (open === name ? undefined : name);
