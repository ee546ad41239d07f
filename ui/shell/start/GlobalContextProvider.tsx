import { useCallback, useEffect, useMemo, useState, type ReactNode } from 'react';
import { getUserId, onLoginChange } from '@/core/session/loginStore';
import {
  getStartFilterValues,
  GlobalContext,
  type BreadCrumbItem,
  type FilterValues,
} from '@/core/state/GlobalContext';

/** What outlives every change of route: the trail, the board's filter values, the side menu's open state. */
export function GlobalContextProvider({ children }: { children: ReactNode }) {
  const [breadCrumbs, setBreadCrumb] = useState<BreadCrumbItem[]>([]);
  const [filterValues, setFilterValue] = useState<FilterValues>(getStartFilterValues);
  const [isSidebarOpen, setSidebarOpen] = useState(false);

  const addBreadCrumb = useCallback(
    (item: BreadCrumbItem) =>
      setBreadCrumb((trail) => (trail.some(({ key }) => key === item.key) ? trail : [...trail, item])),
    [],
  );
  const clearBreadCrumb = useCallback(() => setBreadCrumb([]), []);
  const deleteBreadCrumb = useCallback(
    (key: string) => setBreadCrumb((trail) => trail.filter((item) => item.key !== key)),
    [],
  );
  // The trail names what the user was working on: the next one must not read it.
  useEffect(() => {
    let shownTo = getUserId();
    return onLoginChange((record) => {
      if (record?.userId !== shownTo) clearBreadCrumb();
      shownTo = record?.userId;
    });
  }, [clearBreadCrumb]);

  const toggleSidebar = useCallback(() => setSidebarOpen((open) => !open), []);
  const closeSidebar = useCallback(() => setSidebarOpen(false), []);

  const value = useMemo(
    () => ({
      breadCrumbs,
      addBreadCrumb,
      setBreadCrumb,
      clearBreadCrumb,
      deleteBreadCrumb,
      filterValues,
      setFilterValue,
      isSidebarOpen,
      toggleSidebar,
      closeSidebar,
    }),
    [
      addBreadCrumb,
      breadCrumbs,
      clearBreadCrumb,
      closeSidebar,
      deleteBreadCrumb,
      filterValues,
      isSidebarOpen,
      toggleSidebar,
    ],
  );
  return <GlobalContext value={value}>{children}</GlobalContext>;
}
