/*
 * Shows the members of one team in a dialog, where a user can be added and each row can be
 * deleted. Both actions go through the same `run`, check the reply, show a toast and then reload
 * the members, so the grid shows what the server holds and is not patched by hand. The user chosen
 * in the dropdown is kept as text, and ids are turned into text before they are compared with it.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import { useId, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineAnchor, AccessInlineButton } from '@/core/access/accessElements';
import { replySaved } from '@/core/api/replyBodies';
import { deleteTeamMember, getTeamMembers, saveTeamMember } from '@/core/api/teamService';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { DataGrid } from '@/core/grid/DataGrid';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Team, TeamMembership } from '@/core/types/team';
import { noUser, userOptions } from './userOptions';
import './TeamMembers.css';

const create = [permissions.create];
const deletion = [permissions.delete];

/** Who belongs to a team; every change is saved at once. */
export function TeamMembers({ team, onClose }: { team: Team; onClose: () => void }) {
  const { t } = useTranslation();
  // Ties the label to the dropdown with an id that is unique on the page.
  const selectId = useId();
  const users = userOptions(useLookup(lookups.users).list);
  const { data: members, failed, reload } = useRecordList(() => getTeamMembers(team.id), team.id);
  // The dropdown's event gives text, so the state is text from the start. With '0' no user is
  // expected to match, and `add` then warns.
  const [userId, setUserId] = useState('0');
  const { busy, run } = useOneAtATime();

  const add = async () => {
    // The whole option is needed, not just the id, because its label is sent as the member's name.
    // An option with the value 12 matches the text '12'.
    const user = users.find(({ value }) => String(value) === userId);
    if (!user) return showWarningToast(t('teams.warningToastPlease'));
    // Stops a duplicate before any request is made: a member with `userId` 12 is found for the
    // choice '12'.
    if (members?.some((member) => String(member.userId) === userId)) {
      return showWarningToast(t('teams.WarningToastAlready'));
    }
    const member = { teamId: team.id, companyId: getUserCompanyId(), userId, userName: user.label };
    // Team 4 and user 12 give '4 12': the same pair gives the same text on another try. The space
    // keeps pairs apart, as 1 with 23 and 12 with 3 would otherwise look alike.
    const reply = await saveTeamMember(member, `${team.id} ${userId}`);
    // The reply itself may be missing, hence the optional steps down to the message; the
    // translated text goes along as the second argument.
    if (!replySaved(reply))
      return showErrorMessages(reply?.data?.errorMessage, t('teams.addTeamMemberErrorToast'));
    showSuccessToast(t('teams.addTeamMemberSuccessToast'));
    // Awaited, so the promise that `run` was given settles only after the members have been read
    // again.
    await reload();
  };

  // `DeleteCell` is created in here. Without the memo each render, such as one after choosing a
  // user, would make a new component type, and React would mount the cells afresh. This holds as
  // long as `reload`, `run` and `t` stay the same.
  const columns = useMemo<ColDef<TeamMembership>[]>(() => {
    const remove = async ({ id }: TeamMembership) => {
      // A failed deletion ends here without a reload, so the row stays in the grid.
      if (!replySaved(await deleteTeamMember(id))) {
        return showErrorToast(t('teams.removeTeamMemberErrorToast'));
      }
      showSuccessToast(t('teams.removeTeamMemberSuccessToast'));
      await reload();
    };
    // The grid's type allows a row without data, and for such a row nothing is drawn.
    const DeleteCell = ({ data }: ICellRendererParams<TeamMembership>) =>
      data && (
        <AccessInlineAnchor
          featureCode={features.Teams}
          permission={deletion}
          href="#"
          role="button"
          className="team-member-delete"
          aria-label={`Delete ${data.userName}`}
          onClick={(event) => {
            // Following `#` would replace the hash, which holds the route, and so lead away from
            // the settings.
            event.preventDefault();
            void run(() => remove(data), data.id);
          }}
        >
          Delete
        </AccessInlineAnchor>
      );
    // The actions column has no field behind it, so there is no value to sort or filter by.
    return [
      { field: 'id', width: 90 },
      { field: 'userName', minWidth: 140 },
      {
        colId: 'actions',
        headerName: 'Actions',
        width: 110,
        sortable: false,
        filter: false,
        cellRenderer: DeleteCell,
      },
    ];
  }, [reload, run, t]);

  // The failure notice appears only when there are no rows at all; if members are at hand, they
  // stay on show even though a read has failed.
  return (
    <ModalPopupV2 title={`${team.name} Members`} onCancelClick={onClose} hideOk>
      <div className="team-members-add">
        <label className="form-label" htmlFor={selectId}>
          User
        </label>
        <Dropdown
          id={selectId}
          data={[noUser, ...users]}
          currentValue={userId}
          onValueChange={({ target }) => setUserId(target.value)}
        />
        <AccessInlineButton
          featureCode={features.Teams}
          permission={create}
          className="button button-primary"
          disabled={busy}
          onClick={() => void run(add)}
        >
          Add Team Member
        </AccessInlineButton>
      </div>
      {failed && !members ? (
        <ReadFailed retry={() => void reload()} />
      ) : (
        <DataGrid<TeamMembership> rowData={members} columnDefs={columns} pagination={false} />
      )}
    </ModalPopupV2>
  );
}
