import i18next, { type FormatterModule, type i18n } from 'i18next';
import LanguageDetector from 'i18next-browser-languagedetector';
import { initReactI18next } from 'react-i18next';
import { catalogues } from './catalogues';
import { isolated } from './isolated';
import { languages } from './languages';

const valuesIsolated: FormatterModule = {
  type: 'formatter',
  init: () => undefined,
  add: () => undefined,
  addCached: () => undefined,
  format: isolated,
};

/** Makes the texts of all languages ready at once; to be called before the first screen is drawn. */
export function setUpTranslation(translation: i18n = i18next): i18n {
  if (translation.isInitialized) return translation;
  void translation
    .use(LanguageDetector)
    .use(initReactI18next)
    .use(valuesIsolated)
    .init({
      resources: Object.fromEntries(languages.map(({ code }) => [code, { translation: catalogues[code] }])),
      fallbackLng: 'en',
      // The page's own language only follows the choice; asked here, it would win over the computer's.
      detection: { order: ['querystring', 'localStorage', 'navigator'] },
      // Makes "ta-IN" the language "ta".
      supportedLngs: languages.map(({ code }) => code),
      initAsync: false,
      // Colons are ordinary characters, in keys built from data as well as in texts.
      nsSeparator: false,
      interpolation: {
        escapeValue: false,
        alwaysFormat: true,
        // No text refers to another one, so "$t(" in a client's name must not be taken for a reference.
        nestingPrefix: '\u0000',
      },
      missingInterpolationHandler: (_text: string, placeholder: RegExpExecArray) => placeholder[0],
    });
  const follow = (language: string) => {
    document.documentElement.lang = language;
  };
  follow(translation.resolvedLanguage ?? 'en');
  translation.on('languageChanged', () => follow(translation.resolvedLanguage ?? 'en'));
  return translation;
}
