import type { LeadCallRow } from '@/core/rules/leadCall';

export const stateLanguageOf = ({ state, language }: LeadCallRow): string =>
  [state, language && `[${language}]`].filter(Boolean).join(' ');
export const categoryOf = ({ tags }: LeadCallRow): string => tags.map(({ name }) => name).join(', ');
export const leadStatusOf = ({ statusName }: LeadCallRow): string => statusName ?? '';
export const ownerOf = ({ ownerUserName }: LeadCallRow): string => ownerUserName ?? '';
