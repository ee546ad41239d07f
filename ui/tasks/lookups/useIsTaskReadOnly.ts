import { useMay } from '@/core/access/useMay';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

/** Any of them lets a user save a task. */
export const rightsToSave = [permissions.edit, permissions.create];

/** Whoever is offered no save has nothing to type either. */
export const useIsTaskReadOnly = (): boolean =>
  !useMay()({ feature: features.Task, permissions: rightsToSave });
