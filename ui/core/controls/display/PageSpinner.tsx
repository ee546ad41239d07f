import { LoadingSpinner } from './LoadingSpinner';

/** Stands where a page or a tab is still being fetched. */
export const PageSpinner = () => <LoadingSpinner variant="page" />;
