/*
 * Ties three controls of a billing row to rights on the task payments feature, so that the row can
 * place them without asking about rights itself.
 */
import { withAccess, withAccessOrFallback } from '@/core/access/withAccess';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import { SheetStatusPill, type SheetStatusPillProps } from '@/core/sheet/cells/SheetStatusPill';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskBillingAddMenu } from './TaskBillingAddMenu';

/**
 * The feature is the same in each check here; only the verbs differ.
 */
const check = (...verbs: string[]) => ({ feature: features.TaskPayments, permissions: verbs });

/** Also decides whether Enter saves. */
export const saveCheck = check(permissions.edit, permissions.create);

export const AccessBillingSaveButton = withAccess(SaveIconButton, saveCheck);
export const AccessBillingAddMenu = withAccess(TaskBillingAddMenu, check(permissions.create));

/**
 * readOnly comes after the spread, so a caller's own value cannot undo it.
 */
const ReadOnlyStatusPill = (props: SheetStatusPillProps<number>) => <SheetStatusPill {...props} readOnly />;
export const AccessInvoiceStatusPill = withAccessOrFallback<SheetStatusPillProps<number>>(
  SheetStatusPill,
  ReadOnlyStatusPill,
  check(permissions.edit),
);
