import { Contact } from 'lucide-react';
import { useTranslation } from 'react-i18next';

export function SelectClientPrompt() {
  const { t } = useTranslation();
  return (
    <section className="card client-prompt">
      <Contact size={56} strokeWidth={1} aria-hidden />
      <h2>{t('clientDashboard.selectClientPrompt')}</h2>
      <p>{t('clientDashboard.selectClientSubtext')}</p>
    </section>
  );
}
