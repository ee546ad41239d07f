/*
 * Draws the lead whose turn it is: its place in the queue, call status, contact, what was agreed
 * and noted last, place, source and tags. The card knows nothing of the queue but position and
 * total. Swipes and the two arrow buttons both end in onMove, and the parent answers with another
 * row. The disabled flag goes to both, so that the parent can hold the card while it saves.
 */
import { Pill } from '@/core/controls/display/Pill';
import { ChevronLeft, ChevronRight, History } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { formatUtcDate } from '@/core/rules/callDays';
import { hasStrikes, type LeadCallRow } from '@/core/rules/leadCall';
import { LeadCallSourceBadge, LeadCallStatusBadge, LeadCallTagChips } from '../outcomes/badges';
import { nextActionToneOf } from '../sheet/callStats';
import { stateLanguageOf } from '../sheet/callTexts';
import { translateAction } from '../translateAction';
import { useSwipe } from './useSwipe';
import './CallingCard.css';

interface Props {
  row: LeadCallRow;
  /** From 1. */
  position: number;
  total: number;
  disabled: boolean;
  /**
   * 1 asks for the next lead, -1 for the one before.
   */
  onMove: (by: 1 | -1) => void;
  onHistory: () => void;
}

/** The lead that is called now; swiped away, it makes room for its neighbour. */
export function CallingCard({ row, position, total, disabled, onMove, onHistory }: Props) {
  const { t } = useTranslation();
  // With 3 leads, position 1 has no previous and position 3 no next. These two flags only switch
  // off the buttons; the swipe isn't told of them, so onMove has to cope with a step beyond either
  // end.
  const hasPrevious = position > 1;
  const hasNext = position < total;
  const { handlers, offset, isSwiping } = useSwipe({
    // Pushing the card to the left goes forward, like turning a page, and so does the button with
    // the arrow to the right.
    onSwipeLeft: () => onMove(1),
    onSwipeRight: () => onMove(-1),
    disabled,
  });
  // Can be empty, and then the pill is left out.
  const place = stateLanguageOf(row);
  // Chooses the class of the next action's date. With none the date is left out and the action's
  // text stands alone.
  const tone = nextActionToneOf(row);
  // Builds either arrow button; the sign of by picks the icon and the key that is announced. The
  // aria attribute only tells assistive technology of that key, nothing in this component listens
  // for it.
  const mover = (by: 1 | -1, title: string, isPossible: boolean) => (
    <button
      type="button"
      className="icon-button"
      title={title}
      aria-label={title}
      aria-keyshortcuts={by < 0 ? 'ArrowLeft' : 'ArrowRight'}
      disabled={disabled || !isPossible}
      onClick={() => onMove(by)}
    >
      {by < 0 ? <ChevronLeft size={20} aria-hidden /> : <ChevronRight size={20} aria-hidden />}
    </button>
  );

  // At an offset of 0 no transform is set, since even a shift by 0 pixels would give the card a
  // stacking context of its own. The swipe handlers are spread last, so one named onDragStart
  // would replace the one written here.
  return (
    <article
      className={isSwiping ? 'calling-card is-swiping' : 'calling-card'}
      style={{ transform: offset ? `translateX(${offset}px)` : undefined }}
      // A number that was marked to be copied stays where it is.
      onDragStart={(event) => event.preventDefault()}
      {...handlers}
    >
      <p className="calling-card-top">
        <span>{t('leadCalls.calling.queuePosition', { position, total })}</span>
        <LeadCallStatusBadge status={row.callStatus} />
        {hasStrikes(row) && (
          <span className="calling-strikes">
            {t('leadCalls.calling.strikes', { count: row.notPickedCount })}
          </span>
        )}
      </p>
      <h2>{row.companyName}</h2>
      {row.contactPerson && <p className="calling-person">{row.contactPerson}</p>}
      {row.mobile && <p className="calling-number">{row.mobile}</p>}
      {(row.lastNote || row.nextAction) && (
        <div className="calling-last">
          {row.nextAction && (
            <p className="clamped">
              {row.nextAction}
              {tone !== 'none' && (
                <span className={`sheet-date is-${tone}`}> · {formatUtcDate(row.nextActionDate)}</span>
              )}
            </p>
          )}
          {row.lastNote && (
            <p className="clamped" title={row.lastNote}>
              <b>{translateAction(row.lastAction, t)}</b> {row.lastNote}
            </p>
          )}
        </div>
      )}
      <div className="calling-chips">
        <span>
          {place && <Pill tone="secondary" label={place} />}
          <LeadCallSourceBadge row={row} t={t} />
          {row.tags.length > 0 && <LeadCallTagChips tags={row.tags} />}
          <button type="button" className="calling-history" onClick={onHistory}>
            <History size={14} aria-hidden />
            {t('leadCalls.notes.history')}
          </button>
        </span>
        <span className="calling-movers">
          {mover(-1, t('leadCalls.calling.previous'), hasPrevious)}
          {mover(1, t('leadCalls.calling.next'), hasNext)}
        </span>
      </div>
    </article>
  );
}
