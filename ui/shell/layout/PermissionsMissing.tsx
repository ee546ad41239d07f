interface Props {
  retry: () => Promise<void>;
}

/** Without the list of rights every menu and screen would be empty, with no word of why. */
export const PermissionsMissing = ({ retry }: Props) => (
  <div className="empty-state" role="alert">
    <h2>Your permissions could not be loaded</h2>
    <p>The service did not answer as expected. Nothing is lost.</p>
    <button type="button" className="button button-primary" onClick={() => void retry()}>
      Try again
    </button>
  </div>
);
