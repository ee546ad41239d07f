import i18next, { type BackendModule, type FormatterModule, type i18n } from 'i18next';
import LanguageDetector from 'i18next-browser-languagedetector';
import { initReactI18next } from 'react-i18next';
import { loadCatalogue } from './catalogues';
import { en } from './en';
import { isolated } from './isolated';
import { languages, type LanguageCode } from './languages';

const valuesIsolated: FormatterModule = {
  type: 'formatter',
  init: () => undefined,
  add: () => undefined,
  addCached: () => undefined,
  format: isolated,
};

const textsWhenChosen: BackendModule = {
  type: 'backend',
  init: () => undefined,
  read: (code, _namespace, done) => {
    loadCatalogue(code as LanguageCode).then(
      (texts) => done(null, texts as never),
      (error: unknown) => done(error as Error, false),
    );
  },
};

/**
 * English is there at once; the promise ends when the chosen language's texts are there too, before which no
 * screen should be drawn.
 */
export async function setUpTranslation(translation: i18n = i18next): Promise<i18n> {
  if (translation.isInitialized) return translation;
  const started = translation
    .use(textsWhenChosen)
    .use(LanguageDetector)
    .use(initReactI18next)
    .use(valuesIsolated)
    .init({
      resources: { en: { translation: en } },
      partialBundledLanguages: true,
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
  translation.on('languageChanged', () => follow(translation.resolvedLanguage ?? 'en'));
  await started;
  follow(translation.resolvedLanguage ?? 'en');
  return translation;
}
