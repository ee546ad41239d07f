export interface TrainingVideo {
  id: number;
  /** Shown in an embedded player. */
  url: string;
  title: string;
  /** Meant for administrators only. */
  isAdmin?: boolean;
}
