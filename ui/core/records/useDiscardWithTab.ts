import { useEffect, useEffectEvent } from 'react';
import { getUserId } from '../session/loginStore';
import { isPageBroken } from './brokenPage';

/** For what lives in a tab: choosing another one drops what is typed, but not the end of a session, nor a page that breaks. */
export function useDiscardWithTab(discard: () => void): void {
  const drop = useEffectEvent(() => {
    if (getUserId() && !isPageBroken()) discard();
  });
  useEffect(() => () => drop(), []);
}
