/*
 * Turns users into options with the id as value, beside a fixed one of value 0.
 */
import type { CompanyUser } from '@/core/types/companyUser';
import type { OptionItem } from '@/core/types/optionItem';

export const userOptions = (users: readonly CompanyUser[]): OptionItem[] =>
  users.map(({ id, userName }) => ({ value: id, label: userName }));

export const noUser: OptionItem = { value: 0, label: 'Select One' };
