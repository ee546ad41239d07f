import { PageArea } from './PageArea';
import { SignedIn } from './SignedIn';

/** The page alone, without header and side menu. */
export const BareShell = () => (
  <SignedIn>
    <PageArea />
  </SignedIn>
);
