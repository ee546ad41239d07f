import { useTranslation } from 'react-i18next';

interface Props {
  text?: string;
  /** Without it another try is of no use. */
  retry?: () => void;
  /** Where a whole list or page is missing. */
  isCard?: boolean;
}

/** In place of what could not be read: an empty list would say that there is nothing. */
export function ReadFailed({ text, retry, isCard = false }: Props) {
  const { t } = useTranslation();
  const notice = (
    <div className="empty-state" role="alert">
      <p>{text ?? t('records.notLoaded')}</p>
      {retry && (
        <button type="button" className="button button-outline-primary" onClick={() => retry()}>
          {t('records.tryAgain')}
        </button>
      )}
    </div>
  );
  return isCard ? <div className="card">{notice}</div> : notice;
}
