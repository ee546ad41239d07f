import i18next from 'i18next';

/** For dates and lists in words: the chosen language, written as in India. */
export const displayLocale = (): string => `${i18next.resolvedLanguage ?? 'en'}-IN`;
