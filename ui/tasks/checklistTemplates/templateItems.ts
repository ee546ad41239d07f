import type { ChecklistTemplateItem } from '@/core/types/checklist';

type Items = readonly ChecklistTemplateItem[];

export const withNewItem = (items: Items): ChecklistTemplateItem[] => [
  ...items,
  { id: 0, title: '', description: '', order: Math.max(0, ...items.map(({ order }) => order)) + 1 },
];

/** The items of a public template as new ones of the firm's own. */
export const asOwnItems = (items: Items): ChecklistTemplateItem[] =>
  items.map((item, i) => ({ ...item, id: 0, order: i + 1 }));
