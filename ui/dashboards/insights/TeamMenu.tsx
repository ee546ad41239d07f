/*
 * Offers the teams in a drop-down menu. Opening and closing are left to useMenuBox, whose box and
 * opener props are spread onto the wrapper and the button; the selection belongs to the caller.
 * While the selected id matches none of the teams, the button asks the user to select one.
 */
import { Check, ChevronDown, Users } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Team } from '@/core/types/team';
import { useMenuBox } from '../shared/useMenuBox';

interface Props {
  teams: readonly Team[];
  selectedTeamId?: number;
  onSelect: (teamId: number) => void;
}

export function TeamMenu({ teams, selectedTeamId, onSelect }: Props) {
  const { t } = useTranslation();
  const { isOpen, close, box, opener } = useMenuBox();
  return (
    <div className="team-menu" {...box}>
      <button {...opener} className="button button-outline-primary">
        <Users size={15} aria-hidden />
        {teams.find(({ id }) => id === selectedTeamId)?.name ?? t('insights.selectTeam')}
        <ChevronDown size={15} aria-hidden />
      </button>
      {isOpen && (
        <ul>
          {teams.map(({ id, name }) => (
            <li key={id}>
              <button
                type="button"
                aria-current={id === selectedTeamId || undefined}
                onClick={() => {
                  // The choice is reported first and the menu then closed, as picking an entry
                  // doesn't close it by itself. Choosing the current team again reports it as
                  // well.
                  onSelect(id);
                  close();
                }}
              >
                {name}
                {id === selectedTeamId && <Check size={15} aria-hidden />}
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
