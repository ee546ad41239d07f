/*
 * Lists the roles and starts every action on them: adding, editing, cloning, deleting and creating
 * the default ones. Adding, editing and cloning all open the same form by putting a role into
 * `edited`; the form reports back, and the list is read again. Deleting takes the row out of the
 * loaded data without a new read. Creating the defaults runs outside the form, one call at a time.
 */
import type { ColDef } from 'ag-grid-community';
import { Copy } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton, AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { useAccess } from '@/core/access/useAccess';
import { InfoIconButton } from '@/core/controls/buttons/InfoIconButton';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { getUserRoleId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { readRoles } from './readRoles';
import type { Role } from './role';
import { RoleForm } from './RoleForm';
import { createDefaultRoles, deleteRole } from './roleService';
import { cloneOf } from './selection';

const create = [permissions.create];
const edit = [permissions.edit];
const deletion = [permissions.delete];

/**
 * Icon for the legend, which takes a colour and a path like the shared legend icons spread beside
 * it; the button in the row uses the `Copy` component instead.
 */
const cloneIcon = {
  color: 'var(--colour-primary)',
  path: 'M4 2.5h10.5A1.5 1.5 0 0 1 16 4v3h-2V4.5H4.5V14H7v2H4a1.5 1.5 0 0 1-1.5-1.5V4A1.5 1.5 0 0 1 4 2.5zM9.5 8H20a1.5 1.5 0 0 1 1.5 1.5V20a1.5 1.5 0 0 1-1.5 1.5H9.5A1.5 1.5 0 0 1 8 20V9.5A1.5 1.5 0 0 1 9.5 8z',
};

/**
 * Takes no `t`, because its headings are fixed texts.
 */
const roleColumns = (): ColDef<Role>[] => [
  { field: 'id', headerName: 'ID', width: 80, minWidth: 80 },
  { field: 'name', headerName: 'Role Name', minWidth: 160 },
];

/** Which roles there are and what each may do. */
export function RoleList() {
  const { t } = useTranslation();
  const access = useAccess();
  // The rows come with their permissions, so editing or cloning can open the form from the row
  // itself without another request.
  const roles = useLatestRead('all', readRoles);
  // Undefined means that the form is closed. A role with an id is edited; the empty one set by the
  // add button has none and is created.
  const [edited, setEdited] = useState<Role>();
  // `busy` disables the button for the default roles while its request runs.
  const { busy, run } = useOneAtATime();

  const handleDeleteRole = useDeleteRecord<Role>({
    question: 'Are you sure you want to delete this role?',
    // Supplies the name of the role to the delete hook, next to the question it asks.
    nameOf: ({ name }) => name,
    confirmText: 'Delete',
    remove: deleteRole,
    deletedText: 'Role deleted successfully.',
    failedText: 'Failed to delete role.',
    // Filters the loaded rows into a new array: of the roles 1, 2 and 3, deleting 2 leaves 1 and
    // 3. `old?.` covers the case that nothing has been loaded.
    onDeleted: ({ id }) => roles.setData((old) => old?.filter((role) => role.id !== id)),
  });

  // Failures come in two ways: a reply that reports no success shows its own messages with a
  // general text to fall back on, and a thrown error is logged and shown as that general text.
  const handleCreateDefaultRoles = async () => {
    try {
      const body = (await createDefaultRoles())?.data;
      // Returns before the reload, since a refused request gives no reason to read the list again.
      if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('roles.defaultRolesError'));
      // Two created roles give a text such as "Manager, Employee". A missing or empty list gives
      // nothing to show, so the toast is left out, but the roles are still read again.
      const names = body?.createdRoles?.join(', ');
      if (names) showSuccessToast(t('roles.defaultRolesCreated', { roles: names }));
      // Awaited, so that the handler ends only after the list has been read and an error thrown by
      // the read lands in the catch below.
      await roles.reload();
    } catch (error) {
      logFailure('Creating the default roles failed:', error);
      showErrorToast(t('roles.defaultRolesError'));
    }
  };

  return (
    <RecordPage<Role>
      title="Roles"
      feature={features.User}
      read={roles}
      columns={roleColumns}
      hasNoExport
      notice={
        !isFeatureFlagOn(featureFlags.RoleBasedAccessControl) && (
          <p className="notice is-warning" role="status">
            {t('roles.rbacDisabledWarning')}
          </p>
        )
      }
      emptyText={t('records.noRoles')}
      headActions={
        <>
          <InfoIconButton title={t('roles.defaultRolesInfo')} />
          <AccessButton
            featureCode={features.User}
            permission={create}
            type="outline-primary"
            label={t('roles.createDefaultRoles')}
            disabled={busy}
            onClick={() => void run(handleCreateDefaultRoles)}
          />
        </>
      }
      addLabel={t('roles.addRole')}
      onAdd={() => setEdited({ name: '', permissions: [] })}
      actionsLabel="Actions"
      actionsWidth={140}
      rowActions={(role) => (
        <>
          <AccessEditIconButton
            featureCode={features.User}
            permission={edit}
            title={t('buttons.editRole')}
            onClick={() => setEdited(role)}
          />
          <AccessInlineButton
            featureCode={features.User}
            permission={create}
            className="icon-button"
            title="Clone Role"
            aria-label="Clone Role"
            onClick={() => setEdited(cloneOf(role))}
          >
            <Copy size={16} strokeWidth={1.5} aria-hidden />
          </AccessInlineButton>
          <AccessDeleteIconButton
            featureCode={features.User}
            permission={deletion}
            title={t('buttons.deleteRole')}
            onClick={() => handleDeleteRole(role)}
          />
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...cloneIcon, label: 'Clone Role' },
        { ...legendIcons.delete, label: t('actionLegend.delete') },
      ]}
    >
      {edited && (
        <RoleForm
          role={edited}
          onClose={() => setEdited(undefined)}
          onSaved={() => {
            // Not awaited, so the form can close at once while the rows are still being read.
            void roles.reload();
            // The menu and the buttons follow at once when it is the user's own role.
            if (edited.id && edited.id === getUserRoleId()) void access?.fetchFeaturesAndPermissions();
          }}
        />
      )}
    </RecordPage>
  );
}
