import { useId, type ReactNode } from 'react';
import type { PreviewPart } from './InvoicePreview';

interface Props {
  part: PreviewPart;
  title: string;
  hint: string;
  /** The part of the preview that is marked. */
  focus: PreviewPart | undefined;
  onFocus: (part: PreviewPart) => void;
  children: ReactNode;
}

/** Some settings beside what they are for; working in them marks their place on the sample invoice. */
export function SettingsSection({ part, title, hint, focus, onFocus, children }: Props) {
  const id = useId();
  return (
    <section
      className={`card settings-section ${focus === part ? 'is-focused' : ''}`}
      aria-labelledby={id}
      onFocus={() => onFocus(part)}
      onMouseDown={() => (part === 'logo' || part === 'signature') && onFocus(part)}
    >
      <div className="settings-section-about">
        <h2 id={id}>{title}</h2>
        <p>{hint}</p>
      </div>
      <div className="settings-section-fields">{children}</div>
    </section>
  );
}
