import i18next from 'i18next';
import type { TextKey } from './textKey';

/**
 * A message whose English has its own stop or spelling beside the catalogue's: English shows it as given, all
 * other languages their translation.
 */
export const quotedText = (english: string, key: TextKey): string =>
  (i18next.resolvedLanguage ?? 'en') === 'en' ? english : String(i18next.t(key as never));
