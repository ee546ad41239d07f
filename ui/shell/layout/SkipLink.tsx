import { useTranslation } from 'react-i18next';
import './SkipLink.css';

const FIRST_ROW = 'tbody, .ag-row[row-index="0"], .board-card';
const REACHED = 'a[href], button:not(:disabled), input:not(:disabled), [tabindex="0"]';

/** The first thing that Tab reaches: past the menu and the filters, to the rows when the page has any. */
export function SkipLink() {
  const { t } = useTranslation();
  const skip = () => {
    const page = document.querySelector<HTMLElement>('.app-shell-page');
    const inRows = page?.querySelector(FIRST_ROW)?.querySelector<HTMLElement>(REACHED);
    (inRows ?? page)?.focus();
  };
  return (
    <button type="button" className="skip-link button button-primary" onClick={skip}>
      {t('records.skip')}
    </button>
  );
}
