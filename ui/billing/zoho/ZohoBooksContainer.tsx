import { ZohoDocumentEditor } from './ZohoDocumentEditor';
import type { ZohoEditorProps } from './zohoEditorProps';
import { zohoBooks } from './zohoProducts';

/** Raises a document in Zoho Books. */
export const ZohoBooksContainer = (props: ZohoEditorProps) => (
  <ZohoDocumentEditor {...props} product={zohoBooks} />
);
