import type { SampleWorld } from '../shared/sample/SampleWorld';
import { addLeaveSample } from './addLeaveSample';
import { addActivityDays } from './activity/addActivityDays';

/** Called once for each firm, after its people, clients and tasks are there. */
export function addReportsSample(world: SampleWorld) {
  addActivityDays(world);
  addLeaveSample(world);
}
