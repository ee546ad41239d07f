/*
 * Shows one scope of tasks as a total, two leading figures and a list of others chosen by the
 * caller. Each number is the length of a task list, and its button reports the figure's name back,
 * so number and opened list come from the same source. While the tasks are missing, the numbers
 * are dashes and the buttons disabled.
 */
import type { TextKey } from '@/catalogue/textKey';
import { useTranslation } from 'react-i18next';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { InfoPopover } from '../../shared/InfoPopover';
import { toneClass, type Tone } from '../../shared/tokens';
import type { Figure, FigureTasks } from './sortIntoFigures';
import './KpiCard.css';

/** The total has its place in the head. */
type NamedFigure = Exclude<Figure, 'total'>;

/**
 * Also the shape of the team choice in the overdue report, which imports it from here.
 */
export interface TeamChoice {
  id: number;
  name: string;
}

interface Props {
  title: string;
  /** What the figures count. */
  info: string;
  /** None while they are being read. */
  tasks?: FigureTasks;
  /** Those below the two that matter first. */
  others: readonly NamedFigure[];
  /**
   * Receives the name of the figure, not its tasks; the caller looks up the list. The buttons are
   * disabled without tasks, so it is not called before they are there.
   */
  onOpen: (figure: Figure) => void;
  /**
   * Absent or empty, the card has no dropdown. The dropdown's id is fixed, so at most one card on
   * a page should be given teams.
   */
  teams?: readonly TeamChoice[];
  /**
   * The choice is held by the caller; the card keeps no state and shows what it is told.
   */
  selectedTeamId?: number;
  /**
   * Called with a number, converted from the control's value, so that it can be compared with
   * numeric team ids.
   */
  onTeamChange?: (teamId: number) => void;
}

/**
 * As a Record over all named figures, this fails to compile when a new figure has no label and
 * tone. The tone applies only to a count above zero: an empty leading figure turns grey, and an
 * empty one among the others gets no tone class.
 */
const figureTexts: Record<NamedFigure, { label: TextKey; tone: Tone }> = {
  overdue: { label: 'countTile.overdue', tone: 'red' },
  dueToday: { label: 'dashBoardv2.dueToday', tone: 'amber' },
  inProgress: { label: 'dashBoardv2.inProgress', tone: 'blue' },
  new: { label: 'dashBoardv2.new', tone: 'grey' },
  done: { label: 'dashBoardv2.done', tone: 'green' },
  reviewPending: { label: 'dashBoardv2.reviewPending', tone: 'purple' },
  toReview: { label: 'dashBoardv2.toReview', tone: 'purple' },
  inReview: { label: 'dashBoardv2.inReview', tone: 'purple' },
  reviewCompleted: { label: 'dashBoardv2.reviewCompleted', tone: 'green' },
};
/**
 * Drawn on every card, so others should not repeat them; the type would allow it, and the figure
 * would then appear twice.
 */
const first = ['overdue', 'dueToday'] as const;

/** One scope of work at a glance; each figure opens exactly the tasks it counts. */
export function KpiCard(props: Props) {
  const { title, info, tasks, others, onOpen, teams, selectedTeamId, onTeamChange } = props;
  const { t } = useTranslation();
  return (
    <section className="card kpi-card" aria-label={title} aria-busy={!tasks}>
      <header>
        <h2>{title}</h2>
        <InfoPopover text={info} />
        {teams && teams.length > 0 && (
          <BasicDropdownV2
            id="kpi-team"
            name="kpi-team"
            ariaLabel={t('columnDefs.team')}
            data={teams.map(({ id, name }) => ({ value: id, label: name }))}
            currentValue={selectedTeamId}
            onValueChange={(event) => onTeamChange?.(Number(event.target.value))}
          />
        )}
        <button type="button" className="kpi-total" disabled={!tasks} onClick={() => onOpen('total')}>
          <strong>{tasks ? tasks.total.length : '–'}</strong> total tasks
        </button>
      </header>
      <div className="kpi-figures">
        <div className="kpi-first">
          {first.map((figure) => (
            <button
              key={figure}
              type="button"
              className={toneClass(tasks?.[figure].length ? figureTexts[figure].tone : 'grey')}
              disabled={!tasks}
              onClick={() => onOpen(figure)}
            >
              <strong>{tasks ? tasks[figure].length : '–'}</strong>
              <span>{t(figureTexts[figure].label)}</span>
            </button>
          ))}
        </div>
        <div className="kpi-others">
          {others.map((figure) => (
            <button
              key={figure}
              type="button"
              className={tasks?.[figure].length ? toneClass(figureTexts[figure].tone) : undefined}
              disabled={!tasks}
              onClick={() => onOpen(figure)}
            >
              <span>{t(figureTexts[figure].label)}</span>
              <strong>{tasks ? tasks[figure].length : '–'}</strong>
            </button>
          ))}
        </div>
      </div>
    </section>
  );
}
