/** A document of a task as the list shows it. */
export interface TaskAttachment {
  id: number;
  fileName: string;
  /** Megabytes. */
  size: number;
  createdDate?: string | null;
}

/** One document with the address under which it opens. */
export interface TaskAttachmentFile {
  id: number;
  fileUrl?: string | null;
}
