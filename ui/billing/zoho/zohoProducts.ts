import { zohoBooksCalls, zohoInvoiceCalls, type ZohoCalls } from './zohoService';

/** One of the two Zoho services; their screens differ in nothing else. */
export interface ZohoProduct {
  calls: ZohoCalls;
  /** The catalogue's texts of its documents and of its connection. */
  texts: 'zohoInvoice' | 'zohoBooks';
  connectionTexts: 'zohoIntegration' | 'zohoBooksIntegration';
}

export const zohoInvoice: ZohoProduct = {
  calls: zohoInvoiceCalls,
  texts: 'zohoInvoice',
  connectionTexts: 'zohoIntegration',
};

export const zohoBooks: ZohoProduct = {
  calls: zohoBooksCalls,
  texts: 'zohoBooks',
  connectionTexts: 'zohoBooksIntegration',
};
