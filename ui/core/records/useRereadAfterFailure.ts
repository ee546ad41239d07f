import { createContext, useContext, useEffect, useEffectEvent, useRef } from 'react';

/** Given by a page to its dialogs: reads its list again. */
export const RereadContext = createContext<() => unknown>(() => undefined);

/**
 * What a form could not save may be stored without an answer, or changed or deleted by others: when the form is closed,
 * the page's list shows how it is. To be told of every reply.
 */
export function useRereadAfterFailure(): (isSaved: boolean) => void {
  const hasFailed = useRef(false);
  const reread = useEffectEvent(useContext(RereadContext));
  useEffect(() => () => void (hasFailed.current && reread()), []);
  return (isSaved) => {
    hasFailed.current = !isSaved;
  };
}
