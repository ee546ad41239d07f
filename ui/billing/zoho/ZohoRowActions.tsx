/*
 * Draws the two actions of one list row: a link out to Zoho and a button for drafts, which passes
 * the document to `onIssue` and leaves the issuing to the caller.
 */
import { useTranslation } from 'react-i18next';
import { safeWebUrl } from '@/core/text/safeHref';
import type { ZohoDocument } from '@/core/rules/zohoDocument';
import type { ZohoProduct } from './zohoProducts';

interface Props {
  document: ZohoDocument;
  texts: ZohoProduct['texts'];
  onIssue: (document: ZohoDocument) => void;
}

/** Leads to the document's page in Zoho, and issues drafts. */
export function ZohoRowActions({ document, texts, onIssue }: Props) {
  const { t } = useTranslation();
  // Without a usable address the link is left out.
  const address = safeWebUrl(document.invoice_url);
  // 'Draft' and 'draft' both match; a document without a status gets no button.
  return (
    <span className="zoho-row-actions">
      {address && (
        <a href={address} target="_blank" rel="noopener noreferrer" title={t(`${texts}.openInZoho`)}>
          {t(`${texts}.openInZoho`)}
        </a>
      )}
      {document.status?.toLowerCase() === 'draft' && (
        <button
          type="button"
          className="link-button"
          title={t(`${texts}.issue`)}
          onClick={() => onIssue(document)}
        >
          {t(`${texts}.issue`)}
        </button>
      )}
    </span>
  );
}
