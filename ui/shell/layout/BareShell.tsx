import { PageArea } from './PageArea';
import { SignedIn } from './SignedIn';

/** The page alone, without header and side menu. */
export const BareShell = () => (
  <SignedIn>
    <main>
      <PageArea />
    </main>
  </SignedIn>
);
