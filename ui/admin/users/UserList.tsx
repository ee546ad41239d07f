/*
 * Lists the company's users and ties adding, editing and deleting to that list. The edited state
 * opens the form: adding puts a user without an id there, the edit button puts the row's user
 * there, and closing clears it. A save reads the list again, while a deletion only takes the row
 * out of the loaded data. Both then refresh the lookups of users and reviewers, which hold data of
 * their own.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { getUserSearch } from '@/core/api/userService';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup, useLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Unsaved } from '@/core/types/unsaved';
import { useDeleteUser } from './useDeleteUser';
import { UserForm } from './UserForm';
import './UserList.css';

/**
 * A false or null value leaves the cell empty, because React renders neither.
 */
const LoginAccessCell = ({ value }: ICellRendererParams) => value && <span className="login-access">✓</span>;

const userColumns = (t: TFunction): ColDef<CompanyUser>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 80 },
  { field: 'userName', headerName: t('columnDefs.userName'), minWidth: 130 },
  { field: 'fullName', headerName: t('columnDefs.fullName'), minWidth: 165 },
  { field: 'role', headerName: t('columnDefs.role'), minWidth: 110 },
  {
    field: 'hasAccount',
    headerName: t('columnDefs.loginAccess'),
    width: 130,
    cellRenderer: LoginAccessCell,
  },
];

/**
 * This array and the next stand outside the component, so each render hands the buttons the same
 * ones.
 */
const edit = [permissions.edit];
const deletion = [permissions.delete];

/** The firm's staff, with who may sign in. */
export function UserList() {
  const { t } = useTranslation();
  const users = useRecordList(() => getUserSearch(getUserCompanyId()));
  const { list: clients } = useLookup(lookups.clients);
  // Undefined while the form is closed.
  const [edited, setEdited] = useState<Unsaved<CompanyUser>>();
  // Neither refresh is waited for, so the list and the dialog go on at once.
  const refreshOthers = () => {
    void refreshLookup(lookups.users);
    void refreshLookup(lookups.reviewers);
  };
  // With users 3 and 8 loaded, deleting 8 leaves 3 without another read. Data that is not loaded
  // stays undefined.
  const remove = useDeleteUser(({ id }) => {
    users.setData((old) => old?.filter((user) => user.id !== id));
    refreshOthers();
  });
  return (
    <RecordPage<CompanyUser>
      title={t('settings.users')}
      feature={features.User}
      read={users}
      columns={userColumns}
      emptyText={t('records.noUsers')}
      addLabel={t('users.addUser')}
      onAdd={() => setEdited({ companyId: getUserCompanyId(), userName: '', role: 'User', hasAccount: true })}
      actionsWidth={120}
      rowActions={(user) => (
        <>
          <AccessEditIconButton
            featureCode={features.User}
            permission={edit}
            title={t('buttons.viewUser')}
            onClick={() => setEdited(user)}
          />
          <AccessDeleteIconButton
            featureCode={features.User}
            permission={deletion}
            title={t('buttons.deleteUser')}
            onClick={() => remove(user)}
          />
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.delete, label: t('actionLegend.delete') },
      ]}
    >
      {edited && (
        <UserForm
          user={edited}
          users={users.data ?? []}
          clients={clients}
          onStored={() => {
            // This also runs when the user was stored but the work settings were refused. The list
            // then shows the stored user behind the form that is still open.
            void users.reload();
            refreshOthers();
          }}
          onClose={() => setEdited(undefined)}
        />
      )}
    </RecordPage>
  );
}
