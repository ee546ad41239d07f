import { useMay } from '@/core/access/useMay';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

/** Whoever calls leads changes them too, from the call list, without a part in the leads' own screens. */
export function useMayWriteLead(verbs: readonly string[] = [permissions.edit]): boolean {
  const may = useMay();
  return [features.Leads, features.LeadCalls].some((feature) => may({ feature, permissions: verbs }));
}
