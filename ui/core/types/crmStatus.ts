/** A stage of the firm's sales. */
export interface CrmStatus {
  id: number;
  name: string;
  colorCode?: string | null;
  order?: number;
  showInBoard?: boolean;
}
