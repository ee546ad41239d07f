/** The languages on offer, in the order of the language selector. */
export const languages = [
  { code: 'en', label: 'English (IN)' },
  { code: 'hi', label: 'हिन्दी (IN)' },
  { code: 'ml', label: 'മലയാളം (IN)' },
  { code: 'ta', label: 'தமிழ் (IN)' },
  { code: 'kn', label: 'ಕನ್ನಡ (IN)' },
  { code: 'te', label: 'తెలుగు (IN)' },
] as const;

export type LanguageCode = (typeof languages)[number]['code'];
