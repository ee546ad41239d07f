export interface TaskTag {
  id: number;
  /** Only the server sets it. */
  companyId?: number;
  name: string;
  /** "#rrggbb" */
  colorCode: string;
}

/** What a new or changed tag is made of. */
export type TaskTagText = Pick<TaskTag, 'name' | 'colorCode'>;
