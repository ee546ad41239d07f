import { createContext, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { isUnanswered } from '../http/requestIds';

/** Given by a page to its dialogs: reads its list again. */
export const RereadContext = createContext<() => unknown>(() => undefined);

/**
 * What a form has sent may be stored though no answer came: when the form is closed, the page's list shows it, and
 * nobody enters it once more. To be told of every reply.
 */
export function useRereadAfterDoubt(): (reply: { data: unknown } | undefined) => void {
  const isInDoubt = useRef(false);
  const reread = useEffectEvent(useContext(RereadContext));
  useEffect(() => () => void (isInDoubt.current && reread()), []);
  return (reply) => {
    isInDoubt.current = isUnanswered(reply);
  };
}
