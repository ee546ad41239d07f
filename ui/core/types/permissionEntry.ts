/** What the signed-in user may do with one feature; codes end in the verb, as in "Task_View". */
export interface PermissionEntry {
  featureCode: string;
  permissionCodes: string[];
}
