/** One recipient's state of a notification. */
export interface NotificationUser {
  /** The handle by which this recipient marks it read. */
  id: number;
  userId: number;
  hasRead: boolean;
}

export interface UserNotification {
  id: number;
  title: string;
  body?: string | null;
  /** The route to open, without "#". */
  actionLink?: string | null;
  /** A `NotificationCategory` id; may match none. */
  category?: number | null;
  createDate: string;
  notificationUsers?: NotificationUser[];
}

export interface NotificationCategory {
  id: number;
  label: string;
  color: string;
}
