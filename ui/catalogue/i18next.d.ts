import 'i18next';
import type { DefaultTextKey, TextKey } from './textKey';

declare module 'i18next' {
  interface CustomTypeOptions {
    /** Full keys in one flat list: much cheaper for the compiler than the tree of namespaces. */
    resources: { translation: Record<TextKey | DefaultTextKey, string> };
    keySeparator: false;
    nsSeparator: false;
    strictKeyChecks: true;
    parseInterpolation: false;
  }
}
