/*
 * Serves service packages and the tasks in them. A task has no company of its own, so requests for
 * one go through its package: `taskOf` finds the task and then has `packageOf` check the package.
 * The two read functions turn a request body into a complete row, refusing it if the title is
 * missing, and the routes store that row. Rights are stated per route, and working on the tasks of
 * a package asks for less than making or deleting the package.
 */
import { sees, everybody, may, leadersOr, admins } from '../../access/access';
import { deleteOwn, deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import { done, notFound, refuse, requireFields } from '../../http/reply';
import { del, get, post, put, type Route } from '../../http/router';
import { num, text } from '../../http/values';
import { named } from '../../shared/named';
import type { Whole } from '../../store/owned';
import type { PackageRow } from '../records';

/**
 * The id is taken from the path unless the caller passes one; routes that carry it in the body,
 * such as the two for changes, have to pass it.
 */
const packageOf = (call: Call, id = call.id()) => call.own(call.tables.packages, id);

/**
 * Serves both adding and changing. Only a change passes `before`, which hands `named` the project
 * that the package had. A project that comes out as nothing is stored as 0, and an empty currency
 * as INR.
 */
function readPackage(call: Call, before?: PackageRow): Whole<Omit<PackageRow, 'id'>> {
  const { body, companyId } = call;
  requireFields(body, { title: 'Package name' });
  return {
    companyId,
    title: text(body.title).trim(),
    description: text(body.description),
    projectId: named(call, 'projects', body.projectId, before?.projectId) ?? 0,
    currency: text(body.currency) || 'INR',
  };
}

/**
 * The package is fetched only for the check that `call.own` makes, and its result is dropped.
 * Without that line a task could be reached by its id alone, whoever's package it is in.
 */
function taskOf(call: Call, id: number) {
  const task = call.tables.packageTasks.get(id) ?? notFound('This task does not exist any more.');
  packageOf(call, task.servicePackageId);
  return task;
}

/**
 * The package id comes from the caller, who has already checked it, and not from the body. So a
 * change can't move a task into another package.
 */
function readTask(call: Call, servicePackageId: number) {
  const { body, tables } = call;
  requireFields(body, { title: 'Task title' });
  const parentId = num(body.parentServicePackageTaskId) || null;
  const parent = parentId ? tables.packageTasks.get(parentId) : undefined;
  // Refuses a parent that doesn't exist, one from another package, and one that is itself a
  // sub-task. If task 5 stands under task 4, a body naming 5 as the parent is refused, while one
  // naming 4 passes. A parent id of 0 has become null by now and means a task at the top.
  if (parentId && (parent?.servicePackageId !== servicePackageId || parent.parentServicePackageTaskId))
    refuse('A sub-task needs a task of the same package above it.');
  return {
    servicePackageId,
    parentServicePackageTaskId: parentId,
    title: text(body.title).trim(),
    description: text(body.description),
    estimatedMinutes: num(body.estimatedMinutes),
    order: num(body.order) || 1,
  };
}

/**
 * `taskOf` runs before anything is deleted, so a missing task or a package that fails the check
 * ends the request with nothing removed.
 */
function removeTask(call: Call) {
  deleteRecord(call, 'packageTasks', taskOf(call, call.id()).id);
  return done();
}

export const packageRoutes: Route[] = [
  get('servicePackages', sees('ServicePackage', everybody), (call) =>
    call.tables.packages.of(call.companyId),
  ),
  get('servicePackages/{id}', sees('ServicePackage', everybody), (call) => {
    const found = packageOf(call);
    // The tasks are joined in here and only here; the list above returns the bare rows.
    return { ...found, servicePackageTasks: call.tables.packageTasks.of(found.id) };
  }),
  post('servicePackages', may('ServicePackage', 'Create', leadersOr('ServicePackageForAll')), (call) =>
    done(call.tables.packages.add(readPackage(call))),
  ),
  put('servicePackages', may('ServicePackage', 'Edit', leadersOr('ServicePackageForAll')), (call) => {
    // The stored package is read first: it settles whether the caller may touch it, and
    // `readPackage` needs its old project.
    const known = packageOf(call, num(call.body.id));
    return done(call.tables.packages.update(known.id, readPackage(call, known)));
  }),
  // What clients were given stays with them.
  del('servicePackages/{id}', may('ServicePackage', 'Delete', admins), deleteOwn('packages')),
  post(
    'servicePackages/tasks',
    may('ServicePackage', ['Create', 'Edit'], leadersOr('ServicePackageForAll')),
    (call) => {
      const { id } = packageOf(call, num(call.body.servicePackageId));
      return done(call.tables.packageTasks.add(readTask(call, id)));
    },
  ),
  put('servicePackages/tasks', may('ServicePackage', 'Edit', leadersOr('ServicePackageForAll')), (call) => {
    // Both ids come from the stored task, which keeps it in its package whatever the body says.
    const { id, servicePackageId } = taskOf(call, num(call.body.id));
    return done(call.tables.packageTasks.update(id, readTask(call, servicePackageId)));
  }),
  del(
    'servicePackages/tasks/{id}',
    // Whoever edits a package takes tasks out of it.
    may('ServicePackage', ['Delete', 'Edit'], leadersOr('ServicePackageForAll')),
    removeTask,
  ),
];
