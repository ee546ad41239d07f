/*
 * Shows a value with a button that writes it to the clipboard and says so for two seconds, or
 * shows an error toast if the browser refuses.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';

interface Props {
  label: string;
  value: string;
  hint?: string;
}

const COPIED_MS = 2000;

/** A text to take elsewhere, with the button that copies it. */
export function CopyField({ label, value, hint }: Props) {
  const { t } = useTranslation();
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The effect does nothing but return its cleanup, so a pending timer is cancelled when the field
  // unmounts.
  useEffect(() => () => clearTimeout(timer.current), []);

  const copy = async () => {
    try {
      await navigator.clipboard.writeText(value);
      setCopied(true);
      // A second copy restarts the two seconds: with clicks at 0 and 1500 ms the label falls back
      // at 3500 ms, not at 2000.
      clearTimeout(timer.current);
      timer.current = setTimeout(() => setCopied(false), COPIED_MS);
    } catch (error) {
      // The name only: the message might repeat what was to be copied.
      console.error('Copying failed:', (error as Error).name);
      showErrorToast(t('aiConnector.copyError'));
    }
  };
  return (
    <div className="copy-field">
      <span className="form-label">{label}</span>
      <div className="copy-field-value">
        <code>{value}</code>
        <button type="button" className="button button-outline-primary" onClick={() => void copy()}>
          <span aria-live="polite">{t(isCopied ? 'aiConnector.copied' : 'aiConnector.copy')}</span>
        </button>
      </div>
      {hint && <p className="connector-note">{hint}</p>}
    </div>
  );
}
