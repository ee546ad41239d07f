import { useTranslation } from 'react-i18next';
interface Props {
  retry: () => Promise<void>;
}

/** Without the list of rights every menu and screen would be empty, with no word of why. */
export const PermissionsMissing = ({ retry }: Props) => {
  const { t } = useTranslation();
  return (
    <div className="empty-state" role="alert">
      <h2>{t('records.permissionsNotLoaded')}</h2>
      <p>{t('records.permissionsNotLoadedText')}</p>
      <button type="button" className="button button-primary" onClick={() => void retry()}>
        {t('records.tryAgain')}
      </button>
    </div>
  );
};
