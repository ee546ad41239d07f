import { useTranslation } from 'react-i18next';
import { ZohoBooksIntegration } from './ZohoBooksIntegration';
import { ZohoIntegration } from './ZohoIntegration';
import './ConnectedTools.css';

/** The connections of the whole firm, whichever billing company is shown above them. */
export function ConnectedTools() {
  const { t } = useTranslation();
  return (
    <section className="connected-tools">
      <h2>{t('invoiceSettings.connectedTools')}</h2>
      <p>{t('invoiceSettings.connectedToolsHint')}</p>
      <div className="connected-tools-cards">
        <ZohoIntegration />
        <ZohoBooksIntegration />
      </div>
    </section>
  );
}
