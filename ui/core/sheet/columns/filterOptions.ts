import type { CompanyUser } from '@/core/types/companyUser';

interface Named {
  id: number;
  name?: string;
}

/** What can be chosen of a list whose "all" entry is no choice. */
export const named = (list: readonly Named[]) =>
  list.filter(({ id }) => id !== 0).map(({ id, name }) => ({ value: id, label: name ?? '' }));

/** The same of people, by their full name where they have one. */
export const people = (list: readonly Pick<CompanyUser, 'id' | 'fullName' | 'userName'>[]) =>
  named(list.map(({ id, fullName, userName }) => ({ id, name: fullName || userName })));

/** The same with the colours that the firm has given to them. */
export const coloured = (list: readonly (Named & { colorCode?: string | null })[]) =>
  list.map(({ id, name, colorCode }) => ({ value: id, label: name ?? '', color: colorCode }));
