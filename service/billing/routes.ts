/*
 * Joins the route lists of fees, invoices, billing entities, bank accounts, Zoho and GST into the
 * one list that billing hands on.
 */
import type { Route } from '../http/router';
import { bankAccountRoutes } from './bankAccounts';
import { billingEntityRoutes } from './billingEntities';
import { feeRoutes } from './fees';
import { gstRoutes } from './gst/routes';
import { invoiceRoutes } from './invoices';
import { zohoRoutes } from './zoho/routes';

export const billingRoutes: Route[] = [
  ...feeRoutes,
  ...invoiceRoutes,
  ...billingEntityRoutes,
  ...bankAccountRoutes,
  ...zohoRoutes,
  ...gstRoutes,
];
