import { useTranslation } from 'react-i18next';
interface Props {
  /** The rights were read, and there are none. */
  isLoaded?: boolean;
  retry: () => Promise<void>;
}

/** Without any rights every menu and screen would be empty, with no word of why. */
export const PermissionsMissing = ({ isLoaded, retry }: Props) => {
  const { t } = useTranslation();
  return (
    <div className="empty-state" role="alert">
      <h2>{t(isLoaded ? 'records.roleWithoutPages' : 'records.permissionsNotLoaded')}</h2>
      <p>{t(isLoaded ? 'records.roleWithoutPagesText' : 'records.permissionsNotLoadedText')}</p>
      <button type="button" className="button button-primary" onClick={() => void retry()}>
        {t('records.tryAgain')}
      </button>
    </div>
  );
};
