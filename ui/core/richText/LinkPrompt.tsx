import { useState, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { safeHref, typedWebUrl } from '@/core/text/safeHref';

interface Props {
  /** Without an address when the user gave none. */
  onDone: (address?: string) => void;
}

/** The address of what people type: with its scheme, a bare mail address or a bare web address. */
const linkAddress = (text: string) =>
  /^[^\s@:/]+@[^\s@/]+$/.test(text) ? `mailto:${text}` : (safeHref(text) ?? typedWebUrl(text));

/** Asks for the address of a link. It stands inside other forms, so it is none itself. */
export function LinkPrompt({ onDone }: Props) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const [refused, setRefused] = useState(false);

  const finish = () => {
    const address = linkAddress(text.trim());
    if (address || !text.trim()) onDone(address);
    else setRefused(true);
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== 'Escape') return;
    event.stopPropagation();
    // "Cancel" is pressed with it as well.
    if (event.key === 'Enter' && event.target instanceof HTMLButtonElement) return;
    event.preventDefault();
    if (event.key === 'Enter') finish();
    else onDone();
  };

  return (
    <div className="rich-editor-link" role="dialog" aria-label="URL" onKeyDown={onKeyDown}>
      <label>
        URL
        <input
          className="form-control"
          autoFocus
          value={text}
          aria-invalid={refused}
          onChange={(event) => {
            setText(event.target.value);
            setRefused(false);
          }}
        />
      </label>
      <button type="button" className="button button-primary" onClick={finish}>
        OK
      </button>
      <button type="button" className="button button-outline-primary" onClick={() => onDone()}>
        {t('common.cancel')}
      </button>
      {refused && <p role="alert">{t('records.linkRefused')}</p>}
    </div>
  );
}
