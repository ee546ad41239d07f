/*
 * Lists statutory deadlines as a table, one row each, with the period, due date, urgency and,
 * where there is something to show, governing body and portal. Texts and chip classes come from
 * the shared formatters, and `Portal` decides between a link and plain text. The rows keep the
 * order they are given in.
 */
import { useTranslation } from 'react-i18next';
import { safeWebUrl } from '@/core/text/safeHref';
import type { StatutoryDeadline } from '@/core/types/statutoryDeadline';
import { daysRemainingLabel, fmtDate, urgencyChip, urgencyLabel } from '../../shared/formats';
import { periodText } from './deadlines';

/** The address comes from the server: only a web page becomes a link. */
function Portal({ filingPortal, portalUrl }: StatutoryDeadline) {
  // Anything `safeWebUrl` turns down falls back to the portal's name, or a dash. Past that check
  // the address is also fit for `new URL`, which throws on text it cannot parse and would break
  // the render.
  const address = safeWebUrl(portalUrl);
  if (!address) return <>{filingPortal || '—'}</>;
  return (
    <a href={address} target="_blank" rel="noopener noreferrer">
      {filingPortal || new URL(address).hostname}
    </a>
  );
}

export function DeadlineTable({ deadlines }: { deadlines: readonly StatutoryDeadline[] }) {
  const { t } = useTranslation();
  // Worked out once over all rows, so the header and each row have the same number of cells. One
  // row with a governing body is enough to show the column; the others get a dash. The caller
  // passes the searched list, so columns may come and go while the user types.
  const hasBody = deadlines.some(({ governingBody }) => governingBody);
  // Decided by the portal's name, not by its address.
  const hasPortal = deadlines.some(({ filingPortal }) => filingPortal);
  return (
    <div className="deadline-scroll">
      <table className="dash-table">
        <thead>
          <tr>
            <th scope="col">{t('statutoryDeadlines.compliance')}</th>
            <th scope="col">{t('taskSheet.period')}</th>
            <th scope="col">{t('statutoryDeadlines.dueDate')}</th>
            <th scope="col">{t('statutoryDeadlines.status')}</th>
            {hasBody && <th scope="col">{t('statutoryDeadlines.governingbody')}</th>}
            {hasPortal && <th scope="col">{t('statutoryDeadlines.portal')}</th>}
          </tr>
        </thead>
        <tbody>
          {deadlines.map((deadline) => (
            <tr key={deadline.id}>
              <td className="deadline-title">
                {deadline.title}
                {deadline.formNumber && <small>{deadline.formNumber}</small>}
              </td>
              <td>{periodText(deadline)}</td>
              <td className="deadline-due">
                {fmtDate(deadline.dueDate)}
                <small className={deadline.urgency === 'overdue' ? 'overdue' : undefined}>
                  {daysRemainingLabel(deadline.daysRemaining)}
                </small>
              </td>
              <td>
                <span className={urgencyChip(deadline.urgency)}>{urgencyLabel(deadline.urgency)}</span>
              </td>
              {hasBody && <td>{deadline.governingBody || '—'}</td>}
              {hasPortal && (
                <td>
                  <Portal {...deadline} />
                </td>
              )}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
