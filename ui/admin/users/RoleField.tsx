/*
 * Lets the role be chosen in one of two ways. With the role feature on, the dropdown offers the
 * roles read through getRoles and sets both the id and the name of the chosen one. With it off,
 * the fixed ranks are offered and only the role's text is set.
 */
import { useTranslation } from 'react-i18next';
import { getRoles } from '@/admin/roles/roleService';
import type { Role } from '@/admin/roles/role';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { StaffMember } from './staffMember';
import { rolesList } from './userChoices';

const roleList: Lookup<Role> = { key: 'roles', read: () => getRoles() };
const always = { always: true };

/** One of the firm's roles, or a rank where it works without roles. */
export function RoleField({ form }: { form: RecordForm<StaffMember> }) {
  const { t } = useTranslation();
  const hasRoles = isFeatureFlagOn(featureFlags.RoleBasedAccessControl);
  // Without the feature no roles are asked for. With it, but before the roles are known, the
  // second dropdown stands in, disabled and without a value, so that no rank can be picked where a
  // role with its id is needed.
  const { list: roles, isKnown } = useLookup(hasRoles ? roleList : undefined, always);
  const { values, set } = form;
  return (
    <RecordField form={form} name="role" label={t('users.role')}>
      {(control) =>
        hasRoles && isKnown ? (
          <DropdownV2
            {...control}
            data={roles.map(({ id, name }) => ({ value: id, label: name }))}
            currentValue={values.roleId}
            onValueChange={({ value, label }) => set({ roleId: value, role: label })}
          />
        ) : (
          <DropdownV2
            {...control}
            data={rolesList}
            currentValue={hasRoles ? undefined : values.role}
            disabled={hasRoles}
            onValueChange={({ value }) => set({ role: value })}
          />
        )
      }
    </RecordField>
  );
}
