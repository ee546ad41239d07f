import i18next from 'i18next';
import { Component, type ReactNode } from 'react';
import { noteBrokenPage } from '@/core/records/brokenPage';

/** How the engines say that a code file could not be fetched; only a new page asks for it again. */
const CODE_MISSING = /dynamically imported module|importing a module script|module script failed|preload/i;

interface State {
  failed: boolean;
  isCodeMissing?: boolean;
}

interface Props {
  /** A new value (the address) gives the next page its chance. */
  resetKey?: string;
  children: ReactNode;
}

/** A page that breaks, or can't be fetched, leaves the frame and the rest of the work standing. */
export class PageErrorBoundary extends Component<Props, State> {
  override state: State = { failed: false };

  static getDerivedStateFromError(error: unknown): State {
    return { failed: true, isCodeMissing: CODE_MISSING.test(String(error)) };
  }

  override componentDidUpdate(previous: Props) {
    if (this.state.failed) noteBrokenPage();
    if (this.state.failed && previous.resetKey !== this.props.resetKey) this.setState({ failed: false });
  }

  override render() {
    const { failed, isCodeMissing } = this.state;
    if (!failed) return this.props.children;
    return (
      <div className="empty-state" role="alert">
        <h2>{i18next.t('records.pageFailed')}</h2>
        <p>{i18next.t('records.pageFailedText')}</p>
        <button
          type="button"
          className="button button-primary"
          onClick={() => (isCodeMissing ? window.location.reload() : this.setState({ failed: false }))}
        >
          {isCodeMissing ? i18next.t('gstPortal.reload') : i18next.t('records.tryAgain')}
        </button>
      </div>
    );
  }
}
