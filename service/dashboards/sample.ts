import type { SampleWorld } from '../shared/sample/SampleWorld';

/** Called once for each firm, after its people, clients and tasks are there. */
export function addDashboardsSample(_world: SampleWorld) {}
