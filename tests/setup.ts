import '@testing-library/jest-dom/vitest';
import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';

// Screens show their English texts in tests too.
if (typeof document !== 'undefined') setUpTranslation();

afterEach(() => {
  if (typeof document !== 'undefined') cleanup();
});
