/** A document of a task as the list shows it. */
export interface TaskAttachment {
  id: number;
  fileName: string;
  /** Megabytes. */
  size: number;
  createdDate: string;
}

/** One document with the address under which it opens. */
export interface TaskAttachmentFile {
  id: number;
  fileUrl?: string | null;
}

/** An earlier upload of tasks from a spreadsheet. */
export interface TaskBulkUpload {
  id: number;
  fileUrl?: string | null;
}
