/*
 * Draws four tiles with the counts of the day, each a switch for the filter of the same key; the
 * parent holds the active one and decides what a press does.
 */
import { AlarmClock, PhoneOutgoing, ThumbsDown, ThumbsUp } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { CallQuickFilter, CallStats } from '../sheet/callStats';

interface Props {
  stats: CallStats;
  /**
   * Undefined while no filter is set; then no tile is shown as pressed.
   */
  active?: CallQuickFilter;
  onToggle: (key: CallQuickFilter) => void;
}

/**
 * A key picks the count, the class and the text and is also the filter handed to onToggle. Kept
 * literal by as const, it fails the type check unless it is both a count and a filter.
 */
const tiles = [
  ['actionDue', AlarmClock],
  ['new', PhoneOutgoing],
  ['interested', ThumbsUp],
  ['notInterested', ThumbsDown],
] as const;

/** How the day stands; a press goes through the leads that were counted. */
export function CallingTiles({ stats, active, onToggle }: Props) {
  const { t } = useTranslation();
  return (
    <div className="calling-tiles">
      {tiles.map(([key, Icon]) => (
        <button
          key={key}
          type="button"
          className={`calling-tile is-${key}`}
          aria-pressed={active === key}
          onClick={() => onToggle(key)}
        >
          <Icon size={17} aria-hidden />
          <b>{stats[key]}</b>
          <span>{t(`leadCalls.stats.${key}`)}</span>
        </button>
      ))}
    </div>
  );
}
