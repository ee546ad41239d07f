/*
 * Turns the owners found on a list of leads into options to choose from, one for each owner.
 */
import i18next from 'i18next';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Lead } from '@/core/types/lead';
import type { OptionItem } from '@/core/types/optionItem';

/** The owners that occur among the leads, in their order. */
export function ownerOptions(leads: readonly Lead[], users: readonly CompanyUser[]): OptionItem<number>[] {
  const known = new Map(users.map((user) => [user.id, user]));
  // A set keeps first occurrences in order, and a missing owner counts as 0: owners 7, none, 7, 8
  // become 7, 0, 8, and 7, 8 once 0 is deleted.
  const ids = new Set(leads.map(({ ownerUserId }) => ownerUserId ?? 0));
  ids.delete(0);
  return [...ids].map((id) => {
    const user = known.get(id);
    return {
      value: id,
      label: user ? user.fullName || user.userName || `User ${id}` : i18next.t('taskSheet.unassigned'),
    };
  });
}
