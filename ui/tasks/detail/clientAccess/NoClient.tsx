/** In place of a client's records while the task names no client. */
export const NoClient = () => <p className="empty-state">This task has no client yet.</p>;
