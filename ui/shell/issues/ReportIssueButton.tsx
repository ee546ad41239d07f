/*
 * Opens the report dialog from a header button. The dialog is mounted only while an opening
 * exists, so each opening starts with fresh component state.
 */
import TriangleAlert from 'lucide-react/icons/triangle-alert';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ReportIssueDialog } from './ReportIssueDialog';

export function ReportIssueButton() {
  const { t } = useTranslation();
  // Each click stores a new object that stands for that one opening, and undefined means closed. A
  // boolean could not tell an earlier opening from the current one: after closing A and opening B,
  // a late close from A finds B and leaves it alone.
  const [opening, setOpening] = useState<object>();
  // A report that arrives after its dialog was closed must not close the next one.
  const close = () => setOpening((now) => (now === opening ? undefined : now));
  return (
    <>
      <button
        type="button"
        className="header-tool"
        title={t('issue.reportIssue')}
        aria-label={t('issue.reportIssue')}
        onClick={() => setOpening({})}
      >
        <TriangleAlert size={19} strokeWidth={1.7} aria-hidden />
      </button>
      {opening && <ReportIssueDialog close={close} />}
    </>
  );
}
