/*
 * Reads the training videos through useLatestRead and shows each in an embedded player, keeping
 * those marked for admins from other users. A failed read shows the retry panel only while there
 * is no data, so videos that are already listed stay on the page.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { getTrainingVideos } from '@/core/api/lookupService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { isAdmin } from '@/core/session/loginStore';
import { safeWebUrl } from '@/core/text/safeHref';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { appRoutes } from '@/core/tables/appRoutes';
import './TrainingPage.css';

/**
 * Browser features that the embedded player may use; full screen is granted apart from these, by
 * allowFullScreen.
 */
const ALLOWED =
  'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture; web-share';

export function TrainingPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: 'Help & Support', key: 'help-support', link: `#${appRoutes.Training}` }, true);
  const { data, loading, failed, reload } = useLatestRead(
    'videos',
    async () => (await getTrainingVideos())?.data,
  );
  // Stays undefined until the read has answered, so the list below is empty then rather than
  // failing. An unmarked video passes for everyone.
  const videos = data?.filter((video) => !video.isAdmin || isAdmin());
  return (
    <section className="training-page">
      <h1>{t('training.userTrainingVideos')}</h1>
      <p>{t('training.description')}</p>
      {loading && <LoadingSpinner variant="inline" />}
      {failed && !data && <ReadFailed retry={reload} />}
      <ul className="training-videos">
        {videos?.map(({ id, url, title }) => (
          <li key={id} className="card">
            <iframe
              src={safeWebUrl(url)}
              title="YouTube video player"
              loading="lazy"
              allow={ALLOWED}
              allowFullScreen
              referrerPolicy="strict-origin-when-cross-origin"
            />
            <h2>{title}</h2>
          </li>
        ))}
      </ul>
    </section>
  );
}
