import type { Client } from '@/core/types/client';
import type { ZohoConnection } from '@/core/types/zohoConnection';
import type { ZohoDocument, ZohoDocumentRequest, ZohoTaskPrefill } from '@/core/rules/zohoDocument';

/** What `ZohoInvoiceContainer` and `ZohoBooksContainer` are given. */
export interface ZohoEditorProps {
  onClose: () => void;
  /** The created document and the request as it was posted; not waited for. */
  onCreated?: (document: ZohoDocument, request: ZohoDocumentRequest) => unknown;
  /** Without them the dialog reads the firm's clients itself. */
  clients?: Client[];
  /** The task that the document charges. */
  taskId?: number;
  defaultClientId?: number;
  taskPrefill?: ZohoTaskPrefill;
  /** The connection when the host has read it; the dialog reads it otherwise. */
  status?: ZohoConnection;
}
