import { mayDiscard } from './mayDiscard';
import { useAskBeforeBack } from './useAskBeforeBack';

/** Gives the way to close a dialog that would drop what was typed: it asks first. */
export function useAskBeforeClose(isUnsaved: boolean, onClose: () => void): () => void {
  useAskBeforeBack(isUnsaved);
  const close = async () => {
    if (await mayDiscard(isUnsaved)) onClose();
  };
  return () => void close();
}
