/*
 * Shows public holidays and leave types as two tabs of one page. The active index decides which
 * panel is visible, while both lists stay mounted, so switching tabs keeps their state and does
 * not start them anew.
 */
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import '@/core/access/AccessControlledTabs.css';
import { LeaveTypeList } from './LeaveTypeList';
import { PublicHolidayList } from './PublicHolidayList';
import './leaveSettings.css';

/** Both lists are read when the page opens; the tabs only show one or the other. */
export function LMSSettingsContainer() {
  const { t } = useTranslation();
  // Prefix that keeps the element ids unique in the document. The button `${id}-tab-1` controls
  // the panel `${id}-1`, and that panel names the button as its label.
  const id = useId();
  const [active, setActive] = useState(0);
  // The position here is what `active` refers to, so the first entry is the one shown on opening.
  const tabs = [
    { title: t('publicHolidays.publicHolidays'), List: PublicHolidayList },
    { title: t('leaveTypes.leaveTypes'), List: LeaveTypeList },
  ];
  return (
    <>
      <div className="access-tabs-header">
        <div className="access-tabs-strip" role="tablist">
          {tabs.map(({ title }, i) => (
            <button
              key={title}
              type="button"
              role="tab"
              id={`${id}-tab-${i}`}
              aria-selected={i === active}
              aria-controls={`${id}-${i}`}
              className={`access-tabs-link ${i === active ? 'active' : ''}`}
              onClick={() => setActive(i)}
            >
              {title}
            </button>
          ))}
        </div>
      </div>
      {tabs.map(({ title, List }, i) => (
        <div
          key={title}
          id={`${id}-${i}`}
          role="tabpanel"
          aria-labelledby={`${id}-tab-${i}`}
          hidden={i !== active}
        >
          <List />
        </div>
      ))}
    </>
  );
}
