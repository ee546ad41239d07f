import type { GateInputs } from '@/core/access/withAccess';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

/** Who may make, change and end the firm's connections. */
export const mayConnect = (): GateInputs => ({
  featureCode: features.InvoiceSettings,
  permission: [permissions.edit],
  hasLegacyPermission: isAdmin(),
});
