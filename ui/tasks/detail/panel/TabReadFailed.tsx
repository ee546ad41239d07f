/** In place of a list that could not be read: an empty one would say that there is nothing. */
export const TabReadFailed = ({ retry }: { retry: () => void }) => (
  <div className="empty-state">
    <p>This could not be loaded.</p>
    <button type="button" className="button button-outline-primary" onClick={() => retry()}>
      Try again
    </button>
  </div>
);
