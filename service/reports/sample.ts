import type { SampleWorld } from '../sample/SampleWorld';

/** Called once for each firm, after its people, clients and tasks are there. */
export function addReportsSample(_world: SampleWorld) {}
