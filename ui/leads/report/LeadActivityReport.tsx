/*
 * Shows the counts of worked leads for a chosen period and owner, as tiles by status and as a
 * table by team. The period and owner make up one question, which keys the read; changing either
 * asks again. The custom days are held apart from the active period, so they survive a visit to
 * another preset. Clicking a status tile stores its entry, which opens the detail panel with the
 * same dates and owner.
 */
import { endOfDay, startOfDay, startOfMonth } from 'date-fns';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { DateRange } from '@/core/types/dateRange';
import type { LeadStatusCount } from '@/core/types/lead';
import { getLeadActivityReport } from '../leadService';
import { LeadActivityDetailDrawer } from './LeadActivityDetailDrawer';
import { buildPresetRange, captionOf, PRESET_KEYS, type PresetKey } from './periods';
import { statusColor, sumOf } from './reportFigures';
import { SnapshotTile } from './SnapshotTile';
import { TeamBreakdown } from './TeamBreakdown';
import { iconForStatus } from './tileIcons';
import './LeadActivityReport.css';

/**
 * On 10 Feb 2025 at 15:00 this runs from 1 Feb 00:00 to 10 Feb 23:59:59.999, local time.
 */
const monthToDate = (now = new Date()): DateRange => [startOfMonth(now), endOfDay(now)];

/** How many leads were worked on in a period, by sales stage and by team. */
export function LeadActivityReport() {
  const { t } = useTranslation();
  const users = useLookup(lookups.users);
  // React calls the initialiser without arguments, so `now` takes its default. This range feeds
  // the date picker and is used again whenever `custom` is chosen.
  const [custom, setCustom] = useState(monthToDate);
  // The dates stay as they were chosen, also over midnight.
  const [period, setPeriod] = useState<{ key: PresetKey; range: DateRange }>(() => ({
    key: 'month',
    range: monthToDate(),
  }));
  // Undefined means all owners. The dropdown needs a value for that and uses 0, so it is
  // translated in both directions below.
  const [ownerUserId, setOwnerUserId] = useState<number>();
  // Doubles as the open state of the detail panel: undefined is closed.
  const [selected, setSelected] = useState<LeadStatusCount>();

  // The local limits become UTC here: at five and a half hours ahead of UTC, midnight on 1 Feb
  // 2025 is sent as 2025-01-31T18:30:00.000Z. The cast restores the pair that `map` widens to a
  // plain array.
  const [fromDate, toDate] = period.range.map((date) => date.toISOString()) as [string, string];
  // Equal choices give equal text, so a mere render doesn't count as a new question. It is also
  // the `key` of `TeamBreakdown`, which thereby starts afresh, with its first team open, for
  // another period or owner.
  const question = `${fromDate} ${toDate} ${ownerUserId}`;
  const {
    data: report,
    loading,
    failed,
    reload,
  } = useLatestRead(question, async () => (await getLeadActivityReport(fromDate, toDate, ownerUserId))?.data);
  // The entry with 0 comes first and stands for all owners. A user without a full name is listed
  // by user name, and failing that by id, as "User 12".
  const owners = useMemo(
    () => [
      { value: 0, label: t('leadActivityReport.allOwners') },
      ...users.list.map(({ id, fullName, userName }) => ({
        value: id,
        label: fullName || userName || `User ${id}`,
      })),
    ],
    [users.list, t],
  );

  const choose = (key: PresetKey) => {
    // Pressing the active preset again keeps its dates, and with them the question. To move a
    // preset to a new day, another one has to be chosen in between.
    if (key !== period.key) setPeriod({ key, range: buildPresetRange(key, custom) });
  };
  const chooseDays = (days: DateRange | null) => {
    // Without days there is no range to ask for, so the last one stays.
    if (!days) return;
    // The chosen days count in full: 3 Feb 10:00 to 5 Feb 10:00 becomes 3 Feb 00:00 to 5 Feb
    // 23:59:59.999.
    const range: DateRange = [startOfDay(days[0]), endOfDay(days[1])];
    // Both states must change together: `custom` is what the picker shows, `period` is what the
    // report asks for.
    setCustom(range);
    setPeriod({ key: 'custom', range });
  };
  // Computed before the report has arrived too, hence the empty list. The sum covers the report's
  // own status counts, not those of the teams, and appears in the note and on the first tile.
  const total = sumOf(report?.statusCounts ?? []);

  // A read that ends without a report is shown as failed. The first tile has no `onClick`, as the
  // detail panel needs one status to ask for.
  return (
    <section className="lead-report">
      <header className="lead-report-head">
        <div>
          <h1>{t('leadActivityReport.title')}</h1>
          <p>{captionOf(t, period.key, period.range)}</p>
        </div>
        <div className="lead-report-choices">
          <div className="lead-report-periods" role="group" aria-label={t('leadActivityReport.dateRange')}>
            {PRESET_KEYS.map((key) => (
              <button key={key} type="button" aria-pressed={key === period.key} onClick={() => choose(key)}>
                {t(`leadActivityReport.range.${key}`)}
              </button>
            ))}
          </div>
          {period.key === 'custom' && (
            <div className="lead-report-days">
              <DatePeriodSelector
                dateRange={custom}
                placeholder={t('leadActivityReport.dateRange')}
                cleanable={false}
                onDateChange={chooseDays}
              />
            </div>
          )}
          <DropdownV2
            id="lead-report-owner"
            additionalClass="lead-report-owner"
            data={owners}
            currentValue={ownerUserId ?? 0}
            onValueChange={({ value }) => setOwnerUserId(value || undefined)}
          />
        </div>
      </header>
      {loading ? (
        <p className="empty-state">{t('common.loading')}</p>
      ) : failed || !report ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : (
        <>
          <section className="card lead-report-part">
            <header>
              <h2>{t('leadActivityReport.snapshot')}</h2>
              <p>{t('leadActivityReport.snapshotNote', { value: total })}</p>
            </header>
            {report.statusCounts.length === 0 ? (
              <p className="empty-state">{t('leadActivityReport.noActivity')}</p>
            ) : (
              <div className="lead-report-tiles">
                <SnapshotTile
                  label={t('leadActivityReport.totalLeads')}
                  value={total}
                  color="#2563eb"
                  icon="total"
                />
                {report.statusCounts.map((entry) => (
                  <SnapshotTile
                    key={entry.statusId}
                    label={entry.statusName}
                    value={entry.count}
                    color={statusColor(entry)}
                    icon={iconForStatus(entry.statusName)}
                    onClick={() => setSelected(entry)}
                  />
                ))}
              </div>
            )}
          </section>
          <section className="card lead-report-part">
            <header>
              <h2>{t('leadActivityReport.teamBreakdown')}</h2>
              <p>{t('leadActivityReport.teamBreakdownNote')}</p>
            </header>
            {report.teams.length === 0 ? (
              <p className="empty-state">{t('leadActivityReport.noTeams')}</p>
            ) : (
              <TeamBreakdown key={question} report={report} />
            )}
          </section>
        </>
      )}
      <LeadActivityDetailDrawer
        isOpen={selected !== undefined}
        statusId={selected?.statusId}
        statusName={selected?.statusName}
        fromDate={fromDate}
        toDate={toDate}
        ownerUserId={ownerUserId}
        onClose={() => setSelected(undefined)}
      />
    </section>
  );
}
