/*
 * Adds or edits a team: its name, description, lead and default reviewers. `useRecordForm` holds
 * the values; plain fields write through `change`, while the reviewers, being a list of objects,
 * are rebuilt by `chooseReviewers` and written through `set`. The users from the lookup serve as
 * options for both lead and reviewers.
 */
import { useTranslation } from 'react-i18next';
import { editTeam, getAllTeams, saveTeam } from '@/core/api/teamService';
import { AutoComplete } from '@/core/controls/selects/AutoComplete';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { OptionItem } from '@/core/types/optionItem';
import type { EditedTeam } from '@/core/types/team';
import { noUser, userOptions } from './userOptions';

const begunTeams = draftsOf<EditedTeam>('teams', { keepsStart: true });

interface Props {
  team: EditedTeam;
  onClose: () => void;
  /**
   * Only tells the caller that something was stored; closing is left to `onClose`, which the
   * dialog calls.
   */
  onSaved: () => void;
}

/** Stays open after a save. */
export function TeamForm({ team, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const users = userOptions(useLookup(lookups.users).list);
  const isNew = !team.id;
  // The list is read through a function, so the company id is taken when a change is saved and not
  // when the form is drawn. No `check` is given, so the form adds no rule of its own.
  const form = useRecordForm<EditedTeam>({
    drafts: begunTeams,
    start: team,
    add: saveTeam,
    change: changeListed(() => getAllTeams(getUserCompanyId()), editTeam),
    savedText: t(isNew ? 'teams.createTeamSuccessToast' : 'teams.updateTeamSuccessToast'),
    failedText: t(isNew ? 'teams.createTeamErrorToast' : 'teams.updateTeamErrorToast'),
    onSaved,
  });
  const { values, change, set } = form;
  // A new team has no reviewers property yet and is treated as having an empty list.
  const reviewers = values.teamReviewers ?? [];
  // Builds the list from the chosen options alone, so whoever was taken out disappears. A reviewer
  // already there keeps the same object with all its fields; with 7 present and 7 and 9 chosen, 7
  // is reused and 9 becomes a new entry with a numeric id and its label as name. The comparison is
  // strict, so the ids must go to `selected` unconverted.
  const chooseReviewers = (chosen: OptionItem[]) =>
    set({
      teamReviewers: chosen.map(
        ({ value, label }) =>
          reviewers.find(({ userId }) => userId === value) ?? { userId: Number(value), userName: label },
      ),
    });

  // The title of an existing team uses the current values and so follows the name as it is typed.
  // A lead that is missing or null is given to the dropdown as 0.
  return (
    <RecordDialog
      title={isNew ? t('teams.createNewTeam') : `Edit ${values.name}`}
      form={form}
      onClose={onClose}
      isSmall
      staysOpen
      saveLabel={isNew ? 'Save' : 'Save Changes'}
    >
      <RecordField form={form} name="name" label={t('teams.teamName')} />
      <RecordField
        form={form}
        name="description"
        label={t('teams.description')}
        placeholder={t('teams.descriptionPlaceholder')}
        rows={4}
      />
      <RecordField form={form} name="leadUserId" label={t('teams.teamLead')}>
        {(control) => (
          <Dropdown
            {...control}
            data={[noUser, ...users]}
            currentValue={values.leadUserId || 0}
            onValueChange={change}
          />
        )}
      </RecordField>
      <RecordField form={form} name="teamReviewers" label={t('teams.defaultReviewers')}>
        {({ id }) => (
          <AutoComplete
            id={id}
            data={users}
            selected={reviewers.map(({ userId, userName }) => ({ value: userId, label: userName ?? '' }))}
            onSelectedChange={chooseReviewers}
          />
        )}
      </RecordField>
    </RecordDialog>
  );
}
