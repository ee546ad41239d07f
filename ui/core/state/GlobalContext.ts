import { createContext, useContext } from 'react';
import { groupByFilterValues, headerFilters } from '../tables/taskBoardTables';

export interface BreadCrumbItem {
  text: string;
  /** Two entries of the trail never share a key. */
  key: string;
  link: string;
}

type FilterName = Exclude<(typeof headerFilters)[keyof typeof headerFilters], 'StartDate' | 'EndDate'>;

/** The task board's filter values, by the names of `headerFilters`. */
export type FilterValues = Partial<Record<FilterName, string | number | null>> & {
  StartDate?: Date;
  EndDate?: Date;
};

interface GlobalContextValue {
  breadCrumbs: BreadCrumbItem[];
  addBreadCrumb?: (item: BreadCrumbItem) => void;
  setBreadCrumb?: (trail: BreadCrumbItem[]) => void;
  clearBreadCrumb?: () => void;
  deleteBreadCrumb?: (key: string) => void;
  filterValues: FilterValues;
  setFilterValue: (values: FilterValues | ((old: FilterValues) => FilterValues)) => void;
  isSidebarOpen: boolean;
  toggleSidebar: () => void;
  closeSidebar: () => void;
}

const nothing = () => undefined;

export const GlobalContext = createContext<GlobalContextValue>({
  breadCrumbs: [],
  filterValues: {},
  setFilterValue: nothing,
  isSidebarOpen: false,
  toggleSidebar: nothing,
  closeSidebar: nothing,
});

export const useGlobalContext = (): GlobalContextValue => useContext(GlobalContext);

/** From the first day of last month to the last day of this one. */
export function getStartFilterValues(now: Date = new Date()): FilterValues {
  return {
    GroupBy: groupByFilterValues[0].value,
    Team: '',
    User: 0,
    StartDate: new Date(now.getFullYear(), now.getMonth() - 1, 1),
    EndDate: new Date(now.getFullYear(), now.getMonth() + 1, 0),
    clientId: 0,
  };
}
