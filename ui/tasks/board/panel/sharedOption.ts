import type { OptionItem } from '@/core/types/optionItem';

/** Whether others get to see a saved view. */
export const sharedOption: OptionItem<number>[] = [
  { label: 'No', value: 0 },
  { label: 'Yes', value: 1 },
];
