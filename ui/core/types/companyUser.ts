/** A client that a restricted user may see; `id` is 0 for a new row. */
interface UserClient {
  id: number;
  userId: number;
  clientId: number;
}

/** A user of the firm. Pickers read `id`, `userName` and `fullName` only. */
export interface CompanyUser {
  id: number;
  companyId?: number;
  /** The sign-in name; shown when there is no full name. */
  userName: string;
  fullName?: string | null;
  email?: string | null;
  phone?: string | null;
  /** Sent only when set. */
  password?: string;
  /** "User", "Supervisor", "Admin", or the label of the chosen role. */
  role?: string;
  roleId?: number | null;
  hasAccount?: boolean;
  isClientAccessRestricted?: boolean;
  /** Sent empty when access is not restricted. */
  userClients?: UserClient[];
}

export interface PasswordChange {
  currentPassword: string;
  newPassword: string;
  confirmPassword: string;
}

/** A firm that registers itself with its first user. */
export interface Registration {
  userName: string;
  email: string;
  password: string;
  confirmPassword: string;
  companyName: string;
  fullName: string;
}

export interface ProfilePictureReply {
  success?: boolean;
  profileUrl?: string;
}
