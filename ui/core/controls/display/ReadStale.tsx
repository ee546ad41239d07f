import { useTranslation } from 'react-i18next';
import { Button } from '../buttons/Button';
import './ReadStale.css';

interface Props {
  /** What could not be read, with or without its full stop. */
  text?: string;
  /** What still shows, where that isn't plain, such as its period. */
  shown?: string;
  retry: () => unknown;
}

/** Stands over what an earlier read brought, when the newest one has failed. */
export function ReadStale({ text, shown, retry }: Props) {
  const { t } = useTranslation();
  return (
    <div className="notice is-warning read-stale" role="alert">
      {(text ?? t('records.notLoaded')).replace(/[.।]$/, '')}. {t('common.asLastRead')} {shown}
      <Button type="outline-primary" label={t('records.tryAgain')} onClick={() => void retry()} />
    </div>
  );
}
