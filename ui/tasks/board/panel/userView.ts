import type { FilterValues } from '@/core/state/GlobalContext';

/** The board's settings in a saved view; dates become ISO texts there. */
export interface UserViewConfig {
  filterCurrentValues: FilterValues;
  isListView: boolean;
  showDone: boolean;
  collapseAll: boolean;
}

/** A saved view of a page, the user's own or shared with the firm. */
export interface UserView {
  /** Absent until the list has been read again after saving. */
  id?: number;
  viewName: string;
  isShared: boolean;
  /** JSON text of a `UserViewConfig`. */
  config: string;
  pageName: string;
}
