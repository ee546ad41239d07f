import type { SampleWorld } from '../sample/SampleWorld';
import { addZohoSample } from './zoho/sample';

/** Called once for each firm, after its people, clients and tasks are there. */
export function addBillingSample(world: SampleWorld) {
  addZohoSample(world);
}
