import type { SampleWorld } from '../sample/SampleWorld';

const GRADES = ['Article Assistant', 'Associate', 'Senior Associate', 'Manager', 'Partner'];

/** Called once for each firm, after its people, clients and tasks are there. */
export function addAdminSample({ tables, companyId }: SampleWorld) {
  GRADES.forEach((grade) => tables.grades.add({ companyId, grade }));
}
