import '@/core/styles/fonts.css';
import '@/core/styles/tokens.css';
import '@/core/styles/base.css';
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { QueryClientProvider } from '@tanstack/react-query';
import { setUpTranslation } from '@/catalogue/translation';
import { dropStrayPress } from '@/core/controls/dialogs/dropStrayPress';
import { keepKeyboardPlace } from '@/core/controls/dialogs/keepKeyboardPlace';
import { keepFieldWhileAway } from '@/core/controls/fields/keepFieldWhileAway';
import { keepTypedNumbers } from '@/core/controls/fields/keepTypedNumbers';
import { queryClient } from '@/core/lookups/queryClient';
import { watchLeaving } from '@/core/records/useAskBeforeBack';
import { hydrateSession } from '@/core/session/loginStore';
import { findEndedWindows } from '@/core/session/windowNotes';
import { App } from '../routes/App';
import { forgetFormerUser } from './forgetFormerUser';
import { keepBrowserPagesAway } from './keepBrowserPagesAway';
import { GlobalContextProvider } from './GlobalContextProvider';

/** Prepares what every screen shares and draws the first screen once the session is back. */
export async function startUi(): Promise<void> {
  const texts = setUpTranslation();
  keepBrowserPagesAway();
  watchLeaving();
  dropStrayPress();
  keepKeyboardPlace();
  keepTypedNumbers();
  keepFieldWhileAway();
  await Promise.all([texts, hydrateSession(), findEndedWindows()]);
  forgetFormerUser(queryClient);
  const root = document.getElementById('root');
  if (!root) return;
  createRoot(root).render(
    <StrictMode>
      <QueryClientProvider client={queryClient}>
        <GlobalContextProvider>
          <App />
        </GlobalContextProvider>
      </QueryClientProvider>
    </StrictMode>,
  );
}
