/*
 * Lists the people of a client's team, each with a button that carries the number of their tasks.
 * The number is worked out here from the task list passed in, and a press hands the member's id
 * and name to the parent.
 */
import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import type { ClientTeamMember } from '@/core/types/clientDashboard';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import './ClientTeam.css';

interface Props {
  team: readonly ClientTeamMember[];
  /** None while they are not read. */
  allTasks?: readonly TaskListEntry[];
  onMemberClick: (userId: number, name: string) => void;
}

/**
 * A task with two assignees is found for both, one without assignees for nobody. Number() lets an
 * id held as text match too: "7" equals 7.
 */
export const tasksOfMember = (tasks: readonly TaskListEntry[], userId: number): TaskListEntry[] =>
  tasks.filter((task) => task.taskAssignees?.some(({ assigneeId }) => Number(assigneeId) === userId));

export function ClientTeam({ team, allTasks, onMemberClick }: Props) {
  const { t } = useTranslation();
  if (team.length === 0) return <p className="client-empty">{t('clientDashboard.noTeamMembers')}</p>;
  return (
    <ul className="client-team">
      {team.map(({ userId, name, role }) => {
        // Stays undefined until the tasks are there and then shows as a dash; a real 0 shows as 0.
        // Both disable the button.
        const count = allTasks && tasksOfMember(allTasks, userId).length;
        return (
          <li key={userId}>
            <span aria-hidden>
              <UserHeadShot name={name} className="head-shot-30" />
            </span>
            <span className="client-team-name">
              {name}
              {role && <small>{role}</small>}
            </span>
            <button type="button" disabled={!count} onClick={() => onMemberClick(userId, name)}>
              {count ?? '–'} {t('clientDashboard.activeTasks')}
            </button>
          </li>
        );
      })}
    </ul>
  );
}
