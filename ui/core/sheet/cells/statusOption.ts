/** What a status pill needs of a status. */
export interface StatusOption<Id extends number | string = number | string> {
  id: Id;
  name: string;
  /** "#rrggbb"; may be empty. */
  colorCode?: string | null;
}

export const FALLBACK_COLOR = '#8b96a8';
