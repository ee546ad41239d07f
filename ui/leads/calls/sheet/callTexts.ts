/*
 * Makes the texts that stand for a call row's fields, with an empty string where a value is
 * missing, and joins some of them into the text that is searched.
 */
import type { LeadCallRow } from '@/core/rules/leadCall';
import { perRow } from '@/core/text/perRow';
import { textWithNumbers } from '@/core/text/phoneDigits';

/**
 * Either part may be missing: 'Goa' and 'Hindi' give 'Goa [Hindi]', the language alone '[Hindi]',
 * neither an empty string.
 */
export const stateLanguageOf = ({ state, language }: LeadCallRow): string =>
  [state, language && `[${language}]`].filter(Boolean).join(' ');
export const categoryOf = ({ tags }: LeadCallRow): string => tags.map(({ name }) => name).join(', ');
export const leadStatusOf = ({ statusName }: LeadCallRow): string => statusName ?? '';
export const ownerOf = ({ ownerUserName }: LeadCallRow): string => ownerUserName ?? '';

/** What the search looks through. */
export const callSearchTextOf = perRow((row: LeadCallRow) =>
  textWithNumbers([row.companyName, row.contactPerson, row.mobile, categoryOf(row), leadStatusOf(row)]),
);
