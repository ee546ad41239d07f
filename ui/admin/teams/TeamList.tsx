/*
 * Lists the company's teams and opens two dialogs from it: the form for a team's own data and the
 * list of its members. Each dialog has its own state, which holds the team it is about and is
 * emptied on closing. Saving in the form reads the rows and the shared lookup of teams again,
 * whereas the members dialog looks after its own data.
 */
import { Users } from 'lucide-react';
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { getTeamSearch } from '@/core/api/teamService';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { EditedTeam, Team } from '@/core/types/team';
import { TeamForm } from './TeamForm';
import { TeamMembers } from './TeamMembers';

/**
 * Takes `t` as an argument because it stands outside the component, where no hook can be called.
 */
const teamColumns = (t: TFunction): ColDef<Team>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'name', headerName: t('columnDefs.name'), minWidth: 140 },
  { field: 'description', headerName: t('columnDefs.description'), minWidth: 160 },
];

const edit = [permissions.edit];
/**
 * The members button asks for the right to view, the edit button beside it for the right to edit,
 * so the two can differ for the same user.
 */
const view = [permissions.view];

/** The firm's teams, with who leads them and who belongs to them. */
export function TeamList() {
  const { t } = useTranslation();
  // The company id is read inside the function, at each call, so a reload uses the one of the
  // current login.
  const teams = useRecordList(() => getTeamSearch(getUserCompanyId()));
  // Undefined shows no form. Adding puts in a team without an id, which the form takes as new; it
  // already carries the company and `isActive`, for which the form has no field.
  const [edited, setEdited] = useState<EditedTeam>();
  // Kept apart from `edited`, so closing one dialog leaves the other's team alone.
  const [shown, setShown] = useState<Team>();
  // No `onOpen` is given here: a team is opened by the buttons in its row, each with its own
  // right.
  return (
    <RecordPage<Team>
      title={t('settings.teams')}
      feature={features.Teams}
      read={teams}
      columns={teamColumns}
      emptyText={t('records.noTeams')}
      addLabel={t('teams.addTeam')}
      onAdd={() => setEdited({ companyId: getUserCompanyId(), isActive: true })}
      actionsWidth={100}
      rowActions={(team) => (
        <>
          <AccessEditIconButton
            featureCode={features.Teams}
            permission={edit}
            title={t('buttons.viewTeam')}
            onClick={() => setEdited(team)}
          />
          <AccessInlineButton
            featureCode={features.Teams}
            permission={view}
            className="icon-button"
            title={t('actionLegend.teamMembers')}
            aria-label={t('actionLegend.teamMembers')}
            onClick={() => setShown(team)}
          >
            <Users size={16} strokeWidth={1.75} aria-hidden />
          </AccessInlineButton>
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.teamMembers, label: t('actionLegend.teamMembers') },
      ]}
    >
      {edited && (
        <TeamForm
          team={edited}
          onClose={() => setEdited(undefined)}
          onSaved={() => {
            // The form stays mounted after a save, so the rows behind it have to be renewed now
            // and not on closing. The promise is not awaited, and the dialog does not wait for the
            // grid.
            void teams.reload();
            void refreshLookup(lookups.teams);
          }}
        />
      )}
      {shown && <TeamMembers team={shown} onClose={() => setShown(undefined)} />}
    </RecordPage>
  );
}
