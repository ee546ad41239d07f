import type { ResourceKey } from 'i18next';
import { en } from './en';
import type { LanguageCode } from './languages';

type Namespaces = Record<string, ResourceKey>;

// A translated file is picked up by lying in its language's folder; what a language lacks shows in English.
const translated = import.meta.glob<Namespaces>('./{hi,ml,ta,kn,te}/*.json', {
  eager: true,
  import: 'default',
});

function joinFolder(code: LanguageCode): Namespaces {
  const files = Object.entries(translated).filter(([path]) => path.startsWith(`./${code}/`));
  return Object.assign({}, ...files.map(([, namespaces]) => namespaces));
}

/** Every language's texts by namespace and key. */
export const catalogues: Record<LanguageCode, Namespaces> = {
  en,
  hi: joinFolder('hi'),
  ml: joinFolder('ml'),
  ta: joinFolder('ta'),
  kn: joinFolder('kn'),
  te: joinFolder('te'),
};
