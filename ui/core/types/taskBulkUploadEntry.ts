/** An earlier upload of tasks from a spreadsheet, with its outcome so far. */
export interface TaskBulkUploadEntry {
  id: number;
  fileName: string;
  createdDate?: string | null;
  /** The server's word on the file. */
  message?: string | null;
  successCount?: number;
  failedCount?: number;
}
