/*
 * Draws the controls over the summary: period, scope, the completed-only switch and the three
 * exports. The choices live in the parent; they come in as props, and a click hands the new value
 * back through a callback. The exports instead work on the summary that is shown, through
 * useSummaryExports, which also tells when a PDF or CSV is being made so that its button can be
 * disabled meanwhile.
 */
import { Check, FileSpreadsheet, FileText, MessageCircle } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import type { DailySummary } from '@/core/types/dailySummary';
import { pillStyle } from '../../shared/tokens';
import type { Preset } from './period';
import { bucketOf, type ShownSummary, type SummaryScope } from './summaryParts';
import { useSummaryExports } from './useSummaryExports';

/**
 * Drawn in this order; the first of each pair goes back through onPreset.
 */
const presets: [Preset, TextKey][] = [
  ['today', 'workSummary.today'],
  ['yesterday', 'workSummary.yesterday'],
  ['thisweek', 'workSummary.thisWeek'],
  ['custom', 'workSummary.custom'],
];
/**
 * From narrow to wide. "My" has a button as soon as there is a summary, the other two only if the
 * summary has a list for them: with teamTask set and allTask null, two buttons appear.
 */
const scopes: [SummaryScope, TextKey][] = [
  ['my', 'countTile.myTasks'],
  ['team', 'countTile.teamTasks'],
  ['all', 'countTile.allTasks'],
];

interface Props {
  preset: Preset;
  onPreset: (preset: Preset) => void;
  /** "YYYY-MM-DD" */
  custom: { from: string; to: string };
  /**
   * Gets both ends of the period, though a date field changes one of them; the other is copied
   * over from custom.
   */
  onCustom: (custom: { from: string; to: string }) => void;
  /**
   * Missing until a first read has succeeded; until then there are no scope buttons.
   */
  summary?: DailySummary;
  scope: SummaryScope;
  onScope: (scope: SummaryScope) => void;
  /**
   * Concerns the sections on the screen; the exports carry all three lists either way.
   */
  completedOnly: boolean;
  onCompletedOnly: (only: boolean) => void;
  /**
   * What the exports are made of. Without it all three of their buttons are disabled.
   */
  shown?: ShownSummary;
  /** The read of the chosen period. */
  read: { loading: boolean; failed: boolean };
}

/** Which period, whose tasks, and the ways out. */
export function SummaryBar(props: Props) {
  const { preset, onPreset, custom, onCustom, summary, scope, onScope, completedOnly, onCompletedOnly } =
    props;
  const { t } = useTranslation();
  // While another period is being read, shown can still be that of the former one, so the state of
  // the read goes along with it.
  const exports = useSummaryExports(props.shown, props.read);
  // Means that there is no summary at all. One whose lists are all empty can still be exported.
  const isEmpty = !props.shown;

  // The period buttons and the completed-only switch work before any summary has come. The two
  // date fields stand here for "custom" alone, but the parent keeps their dates while another
  // period is chosen.
  return (
    <div className="summary-bar">
      <div data-tour="work-summary-filters">
        {presets.map(([key, label]) => (
          <button
            key={key}
            type="button"
            className={pillStyle(preset === key)}
            aria-pressed={preset === key}
            onClick={() => onPreset(key)}
          >
            {t(label)}
          </button>
        ))}
        {preset === 'custom' && (
          <span className="summary-dates">
            <DateInputV2
              value={custom.from}
              widthClass="auto"
              ariaLabel={t('common.from')}
              onChange={({ target }) => onCustom({ ...custom, from: target.value })}
            />
            {t('common.to').toLowerCase()}
            <DateInputV2
              value={custom.to}
              widthClass="auto"
              ariaLabel={t('common.to')}
              onChange={({ target }) => onCustom({ ...custom, to: target.value })}
            />
          </span>
        )}
      </div>
      <div data-tour="work-summary-scope">
        {summary && (
          <>
            {scopes.map(
              ([key, label]) =>
                (key === 'my' || bucketOf(summary, key)) && (
                  <button
                    key={key}
                    type="button"
                    className={pillStyle(scope === key)}
                    aria-pressed={scope === key}
                    onClick={() => onScope(key)}
                  >
                    {t(label)}
                  </button>
                ),
            )}
            <span className="summary-divider" />
          </>
        )}
        <button
          type="button"
          className={`${pillStyle(completedOnly)} tone-green`}
          aria-pressed={completedOnly}
          onClick={() => onCompletedOnly(!completedOnly)}
        >
          <Check size={14} aria-hidden />
          {t('workSummary.completedOnly')}
        </button>
        <button
          type="button"
          className="dash-pill"
          disabled={isEmpty || exports.pdfLoading}
          onClick={() => exports.handleExportPdf()}
        >
          <FileText size={14} aria-hidden />
          {exports.pdfLoading ? 'Generating…' : t('workSummary.exportPDF')}
        </button>
        <button
          type="button"
          className="dash-pill"
          disabled={isEmpty || exports.csvLoading}
          onClick={() => exports.handleExportCsv()}
        >
          <FileSpreadsheet size={14} aria-hidden />
          {exports.csvLoading ? 'Exporting…' : t('workSummary.exportCSV')}
        </button>
        <button
          type="button"
          className="dash-pill summary-whatsapp tone-green"
          disabled={isEmpty}
          onClick={() => exports.handleWhatsApp()}
        >
          <MessageCircle size={14} aria-hidden />
          {t('workSummary.whatsApp')}
        </button>
      </div>
    </div>
  );
}
