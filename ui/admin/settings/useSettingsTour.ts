import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { startTour as start } from '@/core/tour/startTour';

interface Stop {
  tab: string;
  title?: TextKey;
  text: TextKey;
}

/** The tabs in the order of the tour, which is that of the table of tabs. */
const STOPS: Stop[] = [
  { tab: 'company', title: 'settings.company', text: 'tourSettings.company' },
  { tab: 'users', title: 'settings.users', text: 'tourSettings.users' },
  { tab: 'roles', title: 'settings.roles', text: 'tourSettings.roles' },
  { tab: 'clients', title: 'settings.clients', text: 'tourSettings.clients' },
  { tab: 'clientGroups', title: 'settings.clientGroups', text: 'tourSettings.clientGroup' },
  { tab: 'teams', title: 'settings.teams', text: 'tourSettings.teams' },
  { tab: 'employeeGrades', title: 'settings.employeeGrades', text: 'tourSettings.employeGrades' },
  { tab: 'taskStatus', title: 'settings.taskStatus', text: 'tourSettings.taskStatus' },
  { tab: 'crmStatus', title: 'settings.crmStatus', text: 'tourSettings.crmStatus' },
  { tab: 'features', title: 'settings.features', text: 'tourSettings.featureFlags' },
  { tab: 'invoice', text: 'tourSettings.invoice' },
];

const FIRST_TAB = STOPS[0]!.tab;

/** The strip of tabs may be hidden; the tour must not wait for it while a tab is slow to load. */
const anchorOf = (part: string | number) => (GROUPED_NAV ? undefined : `settings-tab-${part}`);

/** Gives the function that leads through the settings; `showTab` opens the tab that a step is about. */
export function useSettingsTour(showTab: (key: string) => void) {
  const { t } = useTranslation();
  return () => {
    const place = { side: 'bottom', align: 'start' } as const;
    const steps = [
      {
        anchor: anchorOf('strip'),
        title: t('breadCrumb.settings'),
        description: t('tourSettings.settings'),
        ...place,
      },
      ...STOPS.map(({ title, text }, index) => ({
        anchor: anchorOf(index),
        title: title ? t(title) : 'Invoice Settings',
        description: t(text),
        ...place,
      })),
    ];
    void start(steps, {
      showTabOf: (step) => {
        showTab(STOPS[step - 1]?.tab ?? FIRST_TAB);
        return step > 0;
      },
    });
  };
}
