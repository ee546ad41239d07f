import { useTranslation } from 'react-i18next';
import { getCompany } from '@/core/company/companyService';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { RecordHead } from '@/core/records/RecordHead';
import { CompanyForm } from './CompanyForm';
import { CompanyLogo } from './CompanyLogo';
import './CompanyDetail.css';

/** Without the record there is no form: saved back, an empty one would wipe out what the firm has entered. */
async function readCompany() {
  const company = (await getCompany())?.data;
  return company?.id ? company : undefined;
}

/** The firm's own details, which invoices and reports print. */
export function CompanyDetail() {
  const { t } = useTranslation();
  const { data: company, failed, reload } = useLatestRead('company', readCompany);
  return (
    <section>
      <RecordHead title={t('settings.company')} />
      <div className="company-detail">
        <div className="card company-detail-form">
          {company ? (
            <CompanyForm company={company} readAgain={readCompany} />
          ) : failed ? (
            <ReadFailed retry={() => void reload()} />
          ) : (
            <LoadingSpinner variant="inline" />
          )}
        </div>
        <CompanyLogo />
      </div>
    </section>
  );
}
