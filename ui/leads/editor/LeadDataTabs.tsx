/*
 * Shows the tab whose number is `activeTab` and mounts only that one, so its content is read anew
 * when it comes back.
 */
import type { Lead } from '@/core/types/lead';
import { LeadActivityTab } from './LeadActivityTab';

export const LEAD_TABS_ID = 'lead-data-tabs';
/**
 * `LeadContainer` starts with this number, so the activities are what opens first.
 */
export const ACTIVITIES_TAB = 1;

interface Props {
  lead: Lead;
  stored: Lead;
  activeTab: number;
  /** Receives what a saved activity has changed of the lead. */
  onActivitySaved: (change: Partial<Lead>) => void;
}

export const LeadDataTabs = ({ lead, stored, activeTab, onActivitySaved }: Props) => (
  <div id={LEAD_TABS_ID} className="lead-tabs">
    {activeTab === ACTIVITIES_TAB && (
      <LeadActivityTab leadData={lead} stored={stored} onActivitySaved={onActivitySaved} />
    )}
  </div>
);
