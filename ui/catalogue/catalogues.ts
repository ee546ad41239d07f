import type { ResourceKey } from 'i18next';
import { en } from './en';
import type { LanguageCode } from './languages';

type Namespaces = Record<string, ResourceKey>;

// A translated file is picked up by lying in its language's folder; what a language lacks shows in English.
const translated = import.meta.glob<Namespaces>('./{hi,ml,ta,kn,te}/*.json', { import: 'default' });

/** A language's texts by namespace and key; all but the English ones are fetched when they are asked for. */
export async function loadCatalogue(code: LanguageCode): Promise<Namespaces> {
  if (code === 'en') return en;
  const files = Object.entries(translated).filter(([path]) => path.startsWith(`./${code}/`));
  return Object.assign({}, ...(await Promise.all(files.map(([, load]) => load()))));
}
