import { useTranslation } from 'react-i18next';
import { Button } from '../buttons/Button';
import './NoMatch.css';

/** Stands where a search or filters have left nothing of a list. */
export function NoMatch({ onShowAll }: { onShowAll: () => void }) {
  const { t } = useTranslation();
  return (
    <div className="no-match">
      <p>{t('records.noMatch')}</p>
      <Button type="outline-primary" label={t('records.showAll')} onClick={onShowAll} />
    </div>
  );
}
