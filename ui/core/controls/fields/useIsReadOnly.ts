import { createContext, useContext } from 'react';

export const ReadOnlyContext = createContext(false);

/** For fields that a disabled fieldset alone doesn't hold: whether those around can be read, but not changed. */
export const useIsReadOnly = (): boolean => useContext(ReadOnlyContext);
