/** Shown by `displayLabel`, else by `name`. */
export interface TaskPriority {
  id: number;
  name: string;
  displayLabel?: string | null;
}
