import '@testing-library/jest-dom/vitest';
import { cleanup, configure } from '@testing-library/react';
import { afterEach, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { queryClient } from '@/core/lookups/queryClient';

// On a busy machine a screen may need longer than the usual second.
const PATIENCE_MS = 10_000;
configure({ asyncUtilTimeout: PATIENCE_MS });
const { waitFor } = vi;
vi.waitFor = (work, options) =>
  waitFor(work, typeof options === 'number' ? options : { timeout: PATIENCE_MS, ...options });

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
