import { useMemo, type MouseEvent } from 'react';
import { safeWebUrl } from './safeHref';
import { sanitizeHtml } from './sanitizeHtml';
import './FormattedText.css';

interface Props {
  /** Markup that somebody else wrote. */
  html: string | null | undefined;
}

// A link followed in place would take the whole application away with what is typed in it.
function openBeside(event: MouseEvent) {
  const link = (event.target as Element).closest('a');
  const url = safeWebUrl(link?.getAttribute('href'));
  if (!url) return;
  event.preventDefault();
  window.open(url, '_blank', 'noopener,noreferrer');
}

/** Shows a written text with its formatting and nothing that could act. */
export function FormattedText({ html }: Props) {
  const clean = useMemo(() => ({ __html: sanitizeHtml(html) }), [html]);
  return <div className="formatted-text" onClick={openBeside} dangerouslySetInnerHTML={clean} />;
}
