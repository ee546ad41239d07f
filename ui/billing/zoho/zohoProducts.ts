import { zohoBooksCalls, zohoInvoiceCalls, type ZohoCalls } from './zohoService';

/** One of the two Zoho services; their screens differ in nothing else. */
export interface ZohoProduct {
  calls: ZohoCalls;
  /** The catalogue's texts of its documents and of its connection. */
  texts: 'zohoInvoice' | 'zohoBooks';
  connectionTexts: 'zohoIntegration' | 'zohoBooksIntegration';
  /** Under this name the address tells how the authorisation ended. */
  resultKey: 'zoho' | 'zohobooks';
  mark: { initial: string; color: string };
}

export const zohoInvoice: ZohoProduct = {
  calls: zohoInvoiceCalls,
  texts: 'zohoInvoice',
  connectionTexts: 'zohoIntegration',
  resultKey: 'zoho',
  mark: { initial: 'Z', color: '#e0432f' },
};

export const zohoBooks: ZohoProduct = {
  calls: zohoBooksCalls,
  texts: 'zohoBooks',
  connectionTexts: 'zohoBooksIntegration',
  resultKey: 'zohobooks',
  mark: { initial: 'B', color: '#2f7d4f' },
};
