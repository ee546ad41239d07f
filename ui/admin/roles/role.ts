interface PermissionLink {
  /** 0 for a new one, as `roleId` for a new role. */
  id: number;
  roleId: number;
  permissionId: number;
}

/** Further fields of the server go back to it as they came. */
export interface Role {
  id?: number;
  name: string;
  /** Allows what the rank allows, which no list can say in full, until it is changed. */
  followsRank?: boolean;
  permissions: PermissionLink[];
}

/** What roles can be allowed. */
export interface Feature {
  id: number;
  name: string;
  featureGroup?: string | null;
  /** Lets its users see the page on which the feature is a tab. */
  pagePermissionId?: number | null;
  permissions: { id: number; permissionName: string }[];
}
