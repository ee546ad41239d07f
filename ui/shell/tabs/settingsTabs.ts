import type { PageTab } from '@/core/access/pageTabs';

/** The screens of the firm's settings, in the order in which the first is chosen. */
export const settingsTabs: PageTab[] = [];
