import { ZohoDocumentList, type ZohoListProps } from './ZohoDocumentList';
import { zohoBooks } from './zohoProducts';

/** The documents that the firm has raised in Zoho Books. */
export const ZohoBooksList = (props: ZohoListProps) => <ZohoDocumentList {...props} product={zohoBooks} />;
