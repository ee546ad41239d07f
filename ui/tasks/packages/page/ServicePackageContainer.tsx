/*
 * Shows two tabs, package templates and the clients who have packages, with a button that starts a
 * guided tour over both. Only the list of the active tab is mounted. The tour and the tab strip
 * change the same tab state, so the tour can bring up the list that a step points at.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TabStrip } from '@/core/access/TabStrip';
import { startTour, type TourStep } from '@/core/tour/startTour';
import { TourButton } from '@/core/tour/TourButton';
import { ClientServicePackageList } from '../clients/ClientServicePackageList';
import { ServicePackageList } from './ServicePackageList';

type Tab = 'templates' | 'clients';

/** The packages, and the clients who were given one. */
export function ServicePackageContainer() {
  const { t } = useTranslation();
  const [tab, setTab] = useState<Tab>('templates');

  // The steps are built at each start, so their texts are in the current language. A step names a
  // tab when its anchor needs that one; the first names none, as the strip is there on both.
  const begin = () => {
    const steps: (TourStep & { tab?: Tab })[] = [
      {
        anchor: 'sp-tab-strip',
        title: 'Service Packages',
        description: t('servicePackageTour.servicesPackages'),
        side: 'bottom',
        align: 'start',
      },
      {
        anchor: 'sp-tab-0',
        title: 'Service Package Templates',
        description: t('servicePackageTour.template'),
        side: 'bottom',
        align: 'start',
        tab: 'templates',
      },
      {
        anchor: 'sp-list-toolbar',
        title: 'Toolbar',
        description: t('servicePackageTour.toolbar'),
        side: 'bottom',
        align: 'end',
        tab: 'templates',
      },
      {
        anchor: 'sp-list-grid',
        title: 'Package List',
        description: t('servicePackageTour.packageList'),
        side: 'top',
        align: 'start',
        tab: 'templates',
      },
      {
        anchor: 'sp-list-actions',
        title: 'Row Actions',
        description: t('servicePackageTour.rawAction'),
        side: 'top',
        align: 'start',
        tab: 'templates',
      },
      {
        anchor: 'sp-tab-1',
        title: 'Service Package Clients',
        description: t('servicePackageTour.servicePackageClients'),
        side: 'bottom',
        align: 'start',
        tab: 'clients',
      },
    ];
    // Its first step tells of both tabs, over the templates.
    setTab('templates');
    // Not waited for, as nothing here depends on the end of the tour.
    void startTour(steps, {
      showTabOf: (step) => {
        // For the first step there is no tab, so nothing changes and false is returned. For the
        // last one it is "clients": the tab is switched and true is returned. True means that the
        // step names a tab, even if that tab was showing already.
        const wanted = steps[step]?.tab;
        if (wanted) setTab(wanted);
        return wanted !== undefined;
      },
    });
  };

  return (
    <>
      <TabStrip
        anchor="sp-tab-strip"
        tabs={[
          { key: 'templates', title: t('servicePackage.servicePackageTemplates'), anchor: 'sp-tab-0' },
          { key: 'clients', title: t('servicePackage.servicePackageClients'), anchor: 'sp-tab-1' },
        ]}
        active={tab}
        onChoose={setTab}
      >
        <TourButton title={t('tourButton.servicepackage')} onClick={begin} />
      </TabStrip>
      {tab === 'templates' ? <ServicePackageList /> : <ClientServicePackageList />}
    </>
  );
}
