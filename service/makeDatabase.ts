/*
 * Builds the database from the tables of five areas. They are spread into one object, so table
 * names must differ between areas: a later table would replace an earlier one of the same name.
 */
import { adminTables } from './admin/records';
import { billingTables } from './billing/records';
import { leadsTables } from './leads/records';
import { shellTables } from './shell/records';
import { tasksTables } from './tasks/records';
import { Database } from './store/Database';
import { Table, type MakeTable } from './store/Table';

const make: MakeTable = (owner) => new Table(owner);

/** With the tables of all areas, still empty. */
export const makeDatabase = () =>
  new Database({
    ...tasksTables(make),
    ...billingTables(make),
    ...leadsTables(make),
    ...adminTables(make),
    ...shellTables(make),
  });
