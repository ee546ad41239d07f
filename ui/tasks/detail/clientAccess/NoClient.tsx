import { useTranslation } from 'react-i18next';
/** In place of a client's records while the task names no client. */
export const NoClient = () => {
  const { t } = useTranslation();
  return <p className="empty-state">{t('records.noTaskClient')}</p>;
};
