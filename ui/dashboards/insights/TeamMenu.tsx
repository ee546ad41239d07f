import { useRef, useState } from 'react';
import { Check, ChevronDown, Users } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Team } from '@/core/types/team';

interface Props {
  teams: readonly Team[];
  selectedTeamId?: number;
  onSelect: (teamId: number) => void;
}

export function TeamMenu({ teams, selectedTeamId, onSelect }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const close = () => {
    setOpen(false);
    button.current?.focus();
  };
  return (
    <div
      className="team-menu"
      onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && setOpen(false)}
      onKeyDown={({ key }) => key === 'Escape' && isOpen && close()}
    >
      <button
        ref={button}
        type="button"
        className="button button-outline-primary"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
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
