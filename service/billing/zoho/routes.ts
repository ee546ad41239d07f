/*
 * Takes in the consent routes once, and the connection and document routes twice: for invoice and
 * for books, each under its own paths.
 */
import type { Route } from '../../http/router';
import { connectionRoutes } from './connectionRoutes';
import { consentRoutes } from './consentRoutes';
import { documentRoutes } from './documentRoutes';

export const zohoRoutes: Route[] = [
  ...consentRoutes,
  ...connectionRoutes('invoiceSettings/zoho', 'invoice'),
  ...documentRoutes('invoice/zoho', 'invoice'),
  ...connectionRoutes('zohoBooks', 'books'),
  ...documentRoutes('zohoBooks/invoices', 'books'),
];
