/*
 * Edits a user and that user's work settings in one dialog, though they are stored as two records.
 * The user comes from the caller, while the settings of an existing one are read after opening and
 * reach the form through late. A save goes to addStaffMember or changeStaffMember, which store
 * both records one after the other. As the second can be refused when the first has passed,
 * onStored may run while the dialog stays open, and made remembers a user who was created that
 * way.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { getEmployeeGrades } from './employeeService';
import { replySucceeded } from '@/core/api/replyBodies';
import { LatePhoneField } from '@/core/clients/LatePhoneField';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { PasswordField } from '@/core/records/PasswordField';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { CompanyUser } from '@/core/types/companyUser';
import type { EmployeeSettings } from '@/core/types/employeeSettings';
import type { Unsaved } from '@/core/types/unsaved';
import { AllowedClients } from './AllowedClients';
import { readWorkSettings } from './readWorkSettings';
import { RoleField } from './RoleField';
import { addStaffMember, changeStaffMember } from './saveStaffMember';
import { findStaffFault, shownSettings, withAllowedClients, type StaffMember } from './staffMember';
import { permissions } from './userChoices';
import './UserForm.css';

interface Props {
  /**
   * Has no id for a new user; that alone decides between adding and changing.
   */
  user: Unsaved<CompanyUser>;
  /**
   * Offered as line managers, and the source of the default one.
   */
  users: readonly CompanyUser[];
  clients: readonly Client[];
  /** Also after a save of which only the first half has passed. */
  onStored: () => void;
  onClose: () => void;
}

const gradeList: Lookup<{ grade: string }> = {
  key: 'employeeGrades',
  // The company is taken when the grades are read, not when this module is loaded.
  read: () => getEmployeeGrades(getUserCompanyId()),
};
/** Without a name: nothing of a password is written down. */
const drafts = draftsOf<StaffMember>(undefined, {
  labels: {
    userName: 'users.userName',
    password: 'users.password',
    fullName: 'users.fullName',
    email: 'users.email',
    phone: 'users.phoneMob',
    totalHoursPerWeek: 'users.workHoursPerWeek',
    monthlyCTC: 'users.monthlyCTC',
    grade: 'users.grade',
    taskBoardPermission: 'users.taskPermission',
    leadUserId: 'users.lineManager',
    hasAccount: 'users.hasAccount',
    isClientAccessRestricted: 'users.restrictClient',
  },
});
const always = { always: true };

/** A user of the firm together with how that user works. */
export function UserForm({ user, users, clients, onStored, onClose }: Props) {
  const { t } = useTranslation();
  // An id of 0 counts as new, just like a missing one.
  const isNew = !user.id;
  // Serves the start values too, not just the dropdown: where no grade is stored, shownSettings
  // takes the first of these.
  const { list: grades } = useLookup(gradeList, always);
  // readWorkSettings answers null for a user without settings and undefined when they could not be
  // read. The change handler below relies on that difference, so the two must not be merged.
  const settings = useLatestRead(user.id, () => readWorkSettings(user.id!));
  // Asks only whether the reading is over, not whether it worked; the change handler guards
  // against a failed one.
  const isSettled = isNew || !settings.loading;
  // Builds what the form would show for a user and settings read anew. changeStaffMember lays the
  // draft over the result, so that what was typed here wins and what a colleague has changed
  // elsewhere is kept.
  const asShown = (stored: Unsaved<CompanyUser>, known: EmployeeSettings | null): StaffMember => ({
    ...withAllowedClients(stored),
    // Where nobody has saved any they are as the form was opened with, also once a new user or another role is stored.
    ...shownSettings(user, known ?? undefined, users, grades),
  });

  /** A new user whose work settings were refused is there already. */
  const made = useRef<number>(undefined);
  const form = useRecordForm<StaffMember>({
    // Holds the user without the work settings, which late adds. For a new user late is there from
    // the first render, with task permission 1 and the default line manager.
    start: () => withAllowedClients(user),
    drafts,
    late: isSettled ? shownSettings(user, settings.data ?? undefined, users, grades) : undefined,
    // While the settings are being read the hours may still be empty. findStaffFault would then
    // complain about a value that is on its way, so a loading warning stops the save instead.
    check: (values) =>
      isSettled
        ? findStaffFault(values)
        : { field: 'totalHoursPerWeek', text: t('common.loading'), isWarning: true },
    // A second save after refused settings must not create the user again: if the first one stored
    // user 21, made holds 21 and the retry changes that user. Here lay ignores what it is given
    // and answers with the form's values, because the form of a new user holds the whole user.
    add: (values, requestId) =>
      made.current
        ? changeStaffMember(made.current, { user, asShown, lay: () => values, onStored })
        : addStaffMember(values, requestId, (id) => {
            // addStaffMember calls this between its two saves. Keeping the id only after both had
            // passed would lose it in just the case it is needed for.
            made.current = id;
            onStored();
          }),
    // Saved over settings that were not read, the defaults would take their place.
    change: async (id, lay) =>
      !isNew && settings.data === undefined
        ? { data: { success: false, errorMessage: t('records.notLoaded') } }
        : changeStaffMember(id, { user, asShown, lay, onStored }),
    isSaved: replySucceeded,
    savedText: isNew ? 'User & Employee details saved' : t('users.updateSuccessToast'),
    failedText: 'An error occurred while saving',
    toastsReasons: true,
    onSaved: onClose,
  });
  const { values, change, set } = form;

  // The allowed clients are shown only while access is restricted. Unticking the box leaves them
  // in the form's values, so ticking it again brings them back, but userOf leaves them out of what
  // is stored.
  return (
    <RecordDialog
      title={isNew ? t('users.createNewUser') : `Edit ${values.userName}`}
      form={form}
      onClose={onClose}
    >
      {settings.failed && <ReadFailed retry={() => void settings.reload()} />}
      <h3 className="user-form-heading">{t('users.userInformation')}</h3>
      <RecordField form={form} name="userName" label={t('users.userName')} />
      <PasswordField
        form={form}
        label={t('users.password')}
        placeholder="Enter password"
        showStrengthIndicator
        username={values.userName}
      />
      <RecordField form={form} name="fullName" label={t('users.fullName')} />
      <RecordField form={form} name="email" type="email" label={t('users.email')} />
      <RecordField form={form} name="phone" label={t('users.phoneMob')}>
        {({ id }) => <LatePhoneField id={id} value={values.phone} onChange={(phone) => set({ phone })} />}
      </RecordField>
      <RoleField form={form} />
      <div className="user-form-pair">
        <RecordField form={form} name="totalHoursPerWeek" label={t('users.workHoursPerWeek')} isRequired />
        <RecordField form={form} name="monthlyCTC" type="number" label={t('users.monthlyCTC')} />
      </div>
      <RecordField form={form} name="grade" label={t('users.grade')} hint={t('users.gradeDes')}>
        {(control) => (
          <DropdownV2
            {...control}
            data={grades.map(({ grade }) => ({ value: grade, label: grade }))}
            currentValue={values.grade}
            onValueChange={({ value }) => set({ grade: value })}
          />
        )}
      </RecordField>
      <RecordField form={form} name="taskBoardPermission" label={t('users.taskPermission')}>
        {(control) => (
          <DropdownV2
            {...control}
            data={permissions}
            currentValue={values.taskBoardPermission}
            onValueChange={({ value }) => set({ taskBoardPermission: value })}
          />
        )}
      </RecordField>
      <RecordField form={form} name="leadUserId" label={t('users.lineManager')}>
        {(control) => (
          <DropdownV2
            {...control}
            data={users.map(({ id, userName }) => ({ value: id, label: userName }))}
            currentValue={values.leadUserId}
            onValueChange={({ value }) => set({ leadUserId: value })}
          />
        )}
      </RecordField>
      <RecordField form={form} name="hasAccount" label={t('users.hasAccount')}>
        {(control) => (
          <CheckBox {...control} label="Has Login Access" checked={values.hasAccount} onChange={change} />
        )}
      </RecordField>
      <RecordField form={form} name="isClientAccessRestricted" label={t('users.restrictClient')}>
        {(control) => (
          <CheckBox
            {...control}
            label="Restrict Client Access"
            checked={values.isClientAccessRestricted}
            onChange={change}
          />
        )}
      </RecordField>
      {values.isClientAccessRestricted && <AllowedClients form={form} clients={clients} />}
    </RecordDialog>
  );
}
