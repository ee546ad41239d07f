/**
 * Names four verbs once and derives their union type from them.
 */
export const permissions = { view: 'View', edit: 'Edit', delete: 'Delete', create: 'Create' } as const;

export type PermissionVerb = (typeof permissions)[keyof typeof permissions];
