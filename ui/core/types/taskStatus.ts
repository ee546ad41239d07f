/** A company's task status. `masterId` tells new, in-progress and done apart, never the name. */
export interface TaskStatus {
  id: number;
  companyId?: number;
  /** 1 New, 2 In progress, 3 Done, 4 Pending review, 5 Review completed. */
  masterId: number;
  name: string;
  /** "#rrggbb"; may be empty. */
  colorCode: string;
  description?: string;
  isAdminOnly?: boolean;
  isSupervisorOnly?: boolean;
}

/** As the form holds it: a stage that was chosen there is text, and untouched fields are absent. */
export type EditedTaskStatus = Omit<Partial<TaskStatus>, 'masterId'> & { masterId?: number | string };

export interface MasterTaskStatus {
  id: number;
  masterStatus: string;
}
