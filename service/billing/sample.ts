import type { SampleWorld } from '../shared/sample/SampleWorld';
import { addFeeSample } from './feeSample';
import { addInvoiceSample } from './invoiceSample';
import { addZohoSample } from './zoho/sample';

/** Called once for each firm, after its people, clients and tasks are there. */
export function addBillingSample(world: SampleWorld) {
  addFeeSample(world);
  addInvoiceSample(world);
  addZohoSample(world);
}
