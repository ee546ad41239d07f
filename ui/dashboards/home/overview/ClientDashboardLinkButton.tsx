/*
 * A card that links to the client dashboard, exported only in the form wrapped by
 * createAccessComponent.
 */
import { ChevronRight, Contact } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { createAccessComponent } from '@/core/access/withAccess';
import { appRoutes } from '@/core/tables/appRoutes';
import './linkCards.css';

function ClientDashboardLinkButton() {
  const { t } = useTranslation();
  return (
    <Link className="card link-card" to={appRoutes.ClientDashboard}>
      <span className="link-card-icon">
        <Contact size={20} aria-hidden />
      </span>
      <span>
        <strong>{t('clientDashboard.clientDashboardTitle')}</strong>
        <small>{t('clientDashboard.clientDashboardSubtext')}</small>
      </span>
      <ChevronRight size={18} aria-hidden />
    </Link>
  );
}

/**
 * The plain button stays private to this module, so others can place the link only through the
 * wrapper, which takes the feature, permission and legacy flag as props.
 */
export const AccessClientDashboardLink = createAccessComponent(ClientDashboardLinkButton);
