import { useEffect } from 'react';
import { useGlobalContext, type BreadCrumbItem } from '../state/GlobalContext';
import { logPageView } from './pageAnalytics';

/** Puts a page into the header's trail: as its start (`reset`), or after what is there, with a page view. */
export function useBreadCrumb(crumb: BreadCrumbItem, reset = false): void {
  const { addBreadCrumb, deleteBreadCrumb, setBreadCrumb } = useGlobalContext();
  useEffect(() => {
    if (reset) {
      setBreadCrumb?.([crumb]);
      return;
    }
    // The trail keeps the first entry of a key, but it has to end with the page that is open.
    deleteBreadCrumb?.(crumb.key);
    addBreadCrumb?.(crumb);
    logPageView(crumb.link, crumb.text);
    // Only a new text (another language, an id that came later) makes the page name itself again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [crumb.text]);
}
