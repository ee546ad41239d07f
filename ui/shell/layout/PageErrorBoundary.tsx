import { Component, type ReactNode } from 'react';

interface Props {
  /** A new value (the address) gives the next page its chance. */
  resetKey?: string;
  children: ReactNode;
}

/** A page that breaks, or can't be fetched, leaves the frame and the rest of the work standing. */
export class PageErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidUpdate(previous: Props) {
    if (this.state.failed && previous.resetKey !== this.props.resetKey) this.setState({ failed: false });
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <div className="empty-state" role="alert">
        <h2>This page could not be shown</h2>
        <p>Your other work is not affected. Try again, or open another page.</p>
        <button type="button" className="button button-primary" onClick={() => window.location.reload()}>
          Reload
        </button>
      </div>
    );
  }
}
