import { createContext, useContext } from 'react';
import type { LucideIcon } from 'lucide-react';
import type { TextKey } from '@/catalogue/textKey';
import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { FeatureCode } from '@/core/tables/features';
import type { TabContent } from './tabContent';

export interface TaskTab {
  /** Names the tab wherever it is chosen; the order of the menu is that of the table. */
  index: number;
  label: TextKey;
  Icon: LucideIcon;
  feature: FeatureCode;
  featureFlag?: FeatureFlagCode;
  /** Where the guided tour stops. */
  anchor?: string;
  /** Without it the tab isn't offered. */
  content?: TabContent;
}

/** The tabs beside a task: several areas offer some, the shell puts them together. */
export const TaskTabsContext = createContext<readonly TaskTab[]>([]);

export const useTaskTabs = () => useContext(TaskTabsContext);
