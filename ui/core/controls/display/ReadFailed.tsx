interface Props {
  text?: string;
  retry: () => void;
}

/** In place of what could not be read: an empty list would say that there is nothing. */
export const ReadFailed = ({ text = 'This could not be loaded.', retry }: Props) => (
  <div className="empty-state" role="alert">
    <p>{text}</p>
    <button type="button" className="button button-outline-primary" onClick={() => retry()}>
      Try again
    </button>
  </div>
);
