import { LoadingSpinner } from './LoadingSpinner';
import './LoadingCover.css';

/** Covers its positioned container once a read takes long enough to be noticed; presses go through. */
export const LoadingCover = () => (
  <div className="loading-cover">
    <LoadingSpinner variant="inline" />
  </div>
);
