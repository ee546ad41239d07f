import '@testing-library/jest-dom/vitest';
import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { queryClient } from '@/core/lookups/queryClient';

// Screens show their English texts in tests too.
if (typeof document !== 'undefined') void setUpTranslation();

// jsdom has no media queries; the period picker asks one at each drawing.
if (typeof window !== 'undefined')
  window.matchMedia ??= (media) =>
    Object.assign(new EventTarget(), { media, matches: false, onchange: null }) as unknown as MediaQueryList;

afterEach(() => {
  queryClient.clear();
  if (typeof document !== 'undefined') cleanup();
});
