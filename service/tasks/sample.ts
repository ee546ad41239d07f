/*
 * Adds the sample checklist templates and then calls the samples for schedules and packages, all
 * in the same world.
 */
import { PUBLIC_TEMPLATES } from './publicTemplates';
import type { SampleWorld } from '../shared/sample/SampleWorld';
import { addPackageSample } from './packages/sample';
import { addScheduleSample } from './schedules/sample';

/** What makes tasks and says how they are done. */
export function addTasksSample(world: SampleWorld) {
  const { tables, companyId, users } = world;
  for (const template of PUBLIC_TEMPLATES.slice(0, 3)) {
    // Drops the fixed id, which is only a position in the public list, and puts the first user in
    // the place of the author.
    const { id: _, ...rest } = template;
    tables.checklistTemplates.add({ ...rest, companyId, createdBy: users[0]?.fullName ?? '' });
  }
  addScheduleSample(world);
  addPackageSample(world);
}
