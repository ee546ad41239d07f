import i18next from 'i18next';

/** For dates and lists in words: the chosen language, written as in India. */
export const displayLocale = (): string => writtenAsInIndia(i18next.resolvedLanguage ?? 'en');

export const writtenAsInIndia = (language: string): string => `${language.split('-')[0]}-IN`;
