/*
 * Dialog that creates, copies or edits a role, told apart by whether the given role has an id. The
 * catalogue of features is read separately from the form, so the name can be typed while the tree
 * is still loading. The form holds just the name and the selected permission ids; these are laid
 * over a full role again on saving, by `add` for a new role and by `changeRole` for an existing
 * one.
 */
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { changeRole, type RoleValues } from './changeRole';
import { PermissionTree } from './PermissionTree';
import type { Role } from './role';
import { getFeatures, saveRole } from './roleService';
import { withSelection } from './selection';

const begunRoles = draftsOf<RoleValues>('roles');

interface Props {
  role: Role;
  onClose: () => void;
  onSaved: () => void;
}

/**
 * Passes on nothing but an array. Any other reply gives an error toast and undefined, for which
 * the tree below gets an empty list.
 */
async function readCatalogue() {
  const catalogue = (await getFeatures())?.data;
  if (Array.isArray(catalogue)) return catalogue;
  showErrorToast('Failed to load features.');
  return undefined;
}

export function RoleForm({ role, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const catalogue = useLatestRead('features', readCatalogue);
  // `source` tells apart what the values began from: the id for a saved role, or the quoted name
  // for a named one without id. The quotes keep a copy named 7 distinct from the role with id 7.
  const form = useRecordForm<RoleValues>({
    start: { name: role.name, selection: role.permissions.map(({ permissionId }) => permissionId) },
    // The name that was typed for a copy of one role must not come back over the permissions of another.
    source: role.id || (role.name && `"${role.name}"`),
    drafts: begunRoles,
    // A name made only of spaces is refused too, since trimming leaves nothing of it.
    check: ({ name }) => (name.trim() ? undefined : { field: 'name', text: 'Role name is required.' }),
    // Spreading `role` first keeps its further fields, and the typed name then replaces the old
    // one.
    add: ({ name, selection }, requestId) => saveRole(withSelection({ ...role, name }, selection), requestId),
    change: changeRole,
    savedText: role.id ? 'Role updated successfully.' : 'Role created successfully.',
    failedText: role.id ? 'Failed to update role.' : 'Failed to create role.',
    toastsReasons: true,
    // The parent hears of the save before the dialog closes; unlike the leave forms, this one does
    // not stay open.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  return (
    <RecordDialog
      title={role.id ? `Edit Role: ${form.values.name}` : 'Create New Role'}
      form={form}
      onClose={onClose}
    >
      <RecordField form={form} name="name" label="Role Name" isRequired />
      {role.followsRank && <p className="notice permission-note">{t('roles.followsRank')}</p>}
      {catalogue.loading ? (
        <p className="permission-tree-loading" role="status">
          Loading features...
        </p>
      ) : (
        <PermissionTree
          catalogue={catalogue.data ?? []}
          selection={form.values.selection}
          onChange={(selection) => form.set({ selection })}
        />
      )}
      {catalogue.failed && (
        <button type="button" className="link-button" onClick={() => void catalogue.reload()}>
          {t('records.tryAgain')}
        </button>
      )}
    </RecordDialog>
  );
}
