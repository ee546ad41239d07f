/*
 * Lays out the calling mode: a bar with back and refresh, the tiles, the card of the current lead,
 * the note, the link that dials and the outcomes. Queue, filter, note and saving come from
 * useCallingMode; the page draws what it returns and hands presses, swipes and keys back to it.
 * When asked holds a status, a dialog opens that ends in confirm or cancel. Only the history
 * dialog and the focus are managed here.
 */
import { ArrowLeft, Phone, RotateCw } from 'lucide-react';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Link, useNavigate } from 'react-router';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { appRoutes } from '@/core/tables/appRoutes';
import { LeadCallActivityModal } from '../outcomes/LeadCallActivityModal';
import { LeadCallHistoryModal } from '../outcomes/LeadCallHistoryModal';
import { telHref } from '../PhoneLink';
import { callStats } from '../sheet/callStats';
import { CallingCard } from './CallingCard';
import { CallingModeOutcomes } from './CallingModeOutcomes';
import { CallingTiles } from './CallingTiles';
import { useCallingKeys } from './useCallingKeys';
import { useCallingMode } from './useCallingMode';
import '@/core/sheet/table/sheet.css';
import './CallingModePage.css';

/** Today's calls one after the other: dial, note, outcome, and the next lead stands there. */
export function CallingModePage() {
  const { t } = useTranslation();
  useBreadCrumb(
    { text: t('leadCalls.calling.title'), key: 'calling-mode', link: `#${appRoutes.CallingMode}` },
    true,
  );
  const navigate = useNavigate();
  const calls = useCallingMode();
  // A queue without a row means that nobody is left to call, no queue that the list isn't there
  // yet or failed. As a status can be 0, asked is compared with undefined throughout and not
  // tested for truth.
  const { list, queue, row, filter, isSaving, asked } = calls;
  const leadStatuses = useLookup(lookups.crmStatuses).list;
  // Counted over the whole list and not the queue, so the numbers on the tiles stay the same when
  // a filter is set.
  const stats = useMemo(() => callStats(list.rows), [list.rows]);
  const [isHistoryOpen, setHistoryOpen] = useState(false);
  // Attached to whichever dial link is drawn, the one with a number or the one without, so the
  // focus has a place to go in both cases.
  const dial = useRef<HTMLAnchorElement>(null);
  const noteBox = useRef<HTMLTextAreaElement>(null);

  // The effect below depends on the id and not on the row: a fresh row for the same lead must not
  // pull the focus out of the note.
  const leadId = row?.leadId;
  // Enter dials the lead that stands there.
  useEffect(() => {
    // Runs for a new lead and again when the dialog closes, which brings the focus back to the
    // link. While a status is being asked for, the focus is left to the dialog. Without
    // preventScroll the page could jump at each new lead.
    if (asked === undefined) dial.current?.focus({ preventScroll: true });
  }, [leadId, asked]);
  // The first argument is true only while a lead stands there and neither dialog is open, so that
  // what is typed into a dialog isn't taken for an outcome.
  useCallingKeys(Boolean(row) && asked === undefined && !isHistoryOpen, {
    pick: calls.pick,
    move: calls.move,
    writeNote: () => {
      // Relies on the note being drawn whenever the keys are on; if it is ever shown under a
      // further condition, this line throws.
      const box = noteBox.current!;
      box.focus();
      // Behind what was written before.
      box.setSelectionRange(box.value.length, box.value.length);
    },
    leaveNote: () => dial.current?.focus(),
  });

  const back = t('leadCalls.calling.exit');
  const refresh = t('leadCalls.calling.refresh');
  // A mobile of 98400 00001 / 2 is cut at the slash and dials 9840000001. Without a digit before
  // the first letter, comma, semicolon or slash it is undefined, and a link without address is
  // drawn that can still take the focus.
  const href = telHref(row?.mobile);
  // Without a queue there is the failure or the spinner, with a queue but no row the empty notice,
  // with both the card. The notice speaks of no matches only if the filter's count is 0; if it
  // counts leads but none is left in the queue, the queue is called empty. Its button takes the
  // filter away by toggling it once more, or goes back to the sheet if none is set. The outcome
  // dialog's key joins lead and status, so a change of either starts it afresh.
  return (
    <div className="calling">
      <header className="calling-bar">
        <Link to={appRoutes.LeadCalls} className="calling-square" title={back} aria-label={back}>
          <ArrowLeft size={18} aria-hidden />
        </Link>
        <h1>{t('leadCalls.calling.title')}</h1>
        <button
          type="button"
          className="calling-square"
          title={refresh}
          aria-label={refresh}
          disabled={isSaving || list.loading}
          onClick={() => void calls.reload()}
        >
          <RotateCw size={17} aria-hidden />
        </button>
      </header>
      {queue && (
        <>
          {row && (
            <p className="calling-summary">
              {t('leadCalls.calling.summary', {
                interested: stats.interested,
                notInterested: stats.notInterested,
                open: stats.new,
              })}
            </p>
          )}
          <CallingTiles stats={stats} active={filter} onToggle={calls.toggleFilter} />
        </>
      )}
      {!queue &&
        (list.failed ? (
          <ReadFailed text={t('leadCalls.errors.Generic')} retry={() => void list.reload()} />
        ) : (
          <LoadingSpinner variant="inline" />
        ))}
      {queue && !row && (
        <div className="calling-empty">
          {calls.recorded && <p role="status">{calls.recorded}</p>}
          <p>{t(filter && !stats[filter] ? 'leadCalls.assign.noMatches' : 'leadCalls.calling.queueEmpty')}</p>
          <button
            type="button"
            className="button button-primary"
            autoFocus
            onClick={() => (filter ? calls.toggleFilter(filter) : void navigate(appRoutes.LeadCalls))}
          >
            {t(filter ? 'taskSheet.clearFilters' : 'leadCalls.calling.backToSheet')}
          </button>
        </div>
      )}
      {queue && row && (
        <>
          <CallingCard
            row={row}
            position={queue.at + 1}
            total={queue.ids.length}
            disabled={isSaving}
            onMove={calls.move}
            onHistory={() => setHistoryOpen(true)}
          />
          <p className="calling-hint" role="status">
            {calls.recorded || t('leadCalls.calling.swipeHint')}
          </p>
          <label className="calling-note-label" htmlFor="calling-note">
            {t('leadCalls.notes.label')}
            <kbd aria-hidden>N</kbd>
          </label>
          <textarea
            ref={noteBox}
            id="calling-note"
            name="note"
            className="form-control"
            rows={2}
            placeholder={t('leadCalls.calling.notePlaceholder')}
            aria-keyshortcuts="N"
            value={calls.note.value.note}
            readOnly={isSaving}
            onChange={calls.note.change}
          />
          <div className="calling-actions">
            {href ? (
              <a ref={dial} href={href} className="calling-dial">
                <Phone size={18} aria-hidden />
                <span>{t('leadCalls.calling.call', { name: row.contactPerson || row.companyName })}</span>
              </a>
            ) : (
              <a ref={dial} className="calling-dial is-off" aria-disabled tabIndex={0}>
                {t('leadCalls.calling.noPhone')}
              </a>
            )}
            <CallingModeOutcomes disabled={isSaving} onPick={calls.pick} />
          </div>
        </>
      )}
      {row && asked !== undefined && (
        <LeadCallActivityModal
          key={`${leadId} ${asked}`}
          row={row}
          status={asked}
          leadStatuses={leadStatuses}
          note={calls.note}
          isSaving={isSaving}
          onConfirm={calls.confirm}
          onCancel={calls.cancel}
        />
      )}
      {row && isHistoryOpen && <LeadCallHistoryModal row={row} onClose={() => setHistoryOpen(false)} />}
    </div>
  );
}
