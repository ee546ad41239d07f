import { List } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { isMobileOrTabletWidth } from '@/core/format/isMobileOrTabletWidth';
import { ACTIVITIES_TAB, LEAD_TABS_ID } from './LeadDataTabs';

/** The dialog's buttons lie over so much of its end. */
const FOOTER = 120;

interface Props {
  activeTab: number;
  setActiveTab: (tab: number) => void;
  toggleTab: (isOpen: boolean) => void;
  isRHSPanelOpen: boolean;
}

/** The strip at the dialog's edge; its entry opens and closes the panel beside the form. */
export function LeadRHSPanel({ activeTab, setActiveTab, toggleTab, isRHSPanelOpen }: Props) {
  const { t } = useTranslation();
  const isActive = activeTab === ACTIVITIES_TAB;
  const choose = () => {
    const isUnderForm = isMobileOrTabletWidth();
    const top = document.getElementById(LEAD_TABS_ID)?.getBoundingClientRect().top ?? 0;
    // Open, but further down than the window reaches: the user wants to see it, not to close it.
    const isOutOfSight = isUnderForm && top > window.innerHeight - FOOTER;
    setActiveTab(ACTIVITIES_TAB);
    toggleTab(!isActive || !isRHSPanelOpen || isOutOfSight);
    // It is there once this click has been answered.
    if (isUnderForm)
      requestAnimationFrame(() =>
        document.getElementById(LEAD_TABS_ID)?.scrollIntoView({ behavior: 'smooth' }),
      );
  };
  return (
    <nav className="lead-tabs-strip" aria-label={t('leads.lead')}>
      <button
        type="button"
        className={isActive ? 'is-active' : undefined}
        aria-pressed={isActive && isRHSPanelOpen}
        onClick={choose}
      >
        <List size={18} strokeWidth={1.75} aria-hidden />
        {t('dataTabs.activities')}
      </button>
    </nav>
  );
}
