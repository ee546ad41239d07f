/*
 * Serves the rules that ask for fields to be filled before a task enters a status, the links that
 * tie a rule to a task, project or schedule, and the values entered on a task. Links are added and
 * removed through one lookup, which checks the rule and its owner first. Values are kept on the
 * task under the field's id, so those ids must stay stable when a rule is edited and must not be
 * used again.
 */
import { signedIn, may, admins, sees, everybody, either } from '../access/access';
import { deleteOwn, deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, idOrNull, list, num, text } from '../http/values';
import { linkedConstraints, mergeValues, readValues, constraintsOf } from './saving/taskConstraints';

/**
 * Builds the stored form of a rule for both POST and PUT. A field that arrives with an id keeps
 * it, so values that tasks already hold for it still match; one without an id gets a new one.
 */
function readConstraint(call: Call) {
  const { body, tables } = call;
  requireFields(body, { name: 'Name', toStatusId: 'Target status' });
  const fields = list(body.fields);
  if (!fields.length) refuse('Please add at least one field.');
  // Field ids are counted across the constraints of the whole table, not per rule. The 0 covers a
  // table without fields, where Math.max would give -Infinity.
  let last = Math.max(
    0,
    ...tables.constraints.all().flatMap((constraint) => constraint.fields.map((f) => f.id ?? 0)),
  );
  // Tasks keep what was entered for a field that is deleted since: no new one may show it.
  const nextId = () => {
    // If 7 is the highest id in use and a task still holds a value for 8, this passes over 8 and
    // gives 9. `last` lives on between calls, so two new fields of one rule get different ids.
    do last += 1;
    while (tables.tasks.naming('constraintValues.fieldId', last).length > 0);
    return last;
  };
  // Only an explicit false makes a rule inactive; a missing `isActive` counts as true.
  return {
    name: text(body.name).trim(),
    description: text(body.description),
    fromStatusId: idOrNull(body.fromStatusId),
    toStatusId: call.own(tables.statuses, num(body.toStatusId)).id,
    isActive: body.isActive !== false,
    fields: fields.map((field) => ({
      id: num(field.id) || nextId(),
      label: text(field.label),
      fieldType: num(field.fieldType) || 1,
      isRequired: flag(field.isRequired),
      options: text(field.options),
    })),
  };
}

/**
 * `from` supplies the three ids by name, out of the body when adding and out of the query when
 * removing. `link` is undefined when the pair is not linked yet.
 */
function findLink(call: Call, from: (name: string) => unknown) {
  const [constraintId, entityType, entityId] = ['constraintId', 'entityType', 'entityId'].map((name) =>
    num(from(name)),
  );
  const constraint = call.own(call.tables.constraints, constraintId ?? 0);
  const owners = [call.tables.tasks, call.tables.projects, call.tables.taskSchedules] as const;
  // Types count from 1, the array from 0: type 2 reads index 1, the projects. Types 0 and 4 find
  // nothing and are refused.
  const owner = owners[(entityType ?? 0) - 1] ?? refuse('Unknown kind of owner.');
  // An owner that is missing and one of another firm end in the same refusal.
  const isOwn = owner.get(entityId ?? 0)?.companyId === call.companyId;
  if (!isOwn) refuse('The owner of this link does not exist.');
  const wanted = {
    constraintId: constraint.id,
    entityType: entityType as 1 | 2 | 3,
    entityId: entityId ?? 0,
  };
  // A task and a project can have the same number, so the id alone does not identify the owner and
  // the type is compared too.
  const link = call.tables.constraintLinks
    .of(wanted.entityId)
    .find((l) => l.entityType === wanted.entityType && l.constraintId === wanted.constraintId);
  return { wanted, link };
}

function addLink(call: Call) {
  const { wanted, link } = findLink(call, (name) => call.body[name]);
  // Linking twice leaves one link and still answers with success.
  if (!link) call.tables.constraintLinks.add(wanted);
  return done();
}

function removeLink(call: Call) {
  const { link } = findLink(call, (name) => call.query(name));
  if (!link) refuse('This constraint is not linked.');
  deleteRecord(call, 'constraintLinks', link.id);
  return done();
}

function saveValues(call: Call) {
  const task = call.task(call.id());
  // The values sent are merged into those the task already has instead of simply taking their
  // place.
  const constraintValues = mergeValues(task.constraintValues, readValues(call.body.values));
  call.tables.tasks.update(task.id, { constraintValues });
  // `task` was fetched before the update, so the answer relies on the update writing into that
  // same row object.
  return done(constraintsOf(call, task));
}

export const statusConstraintRoutes: Route[] = [
  get('statusConstraint', signedIn, (call) => done(call.tables.constraints.of(call.companyId))),
  post('statusConstraint', may('TaskStatus', 'Create', admins), (call) =>
    done(call.tables.constraints.add({ ...readConstraint(call), companyId: call.companyId })),
  ),
  put('statusConstraint', may('TaskStatus', 'Edit', admins), (call) =>
    done(
      call.tables.constraints.update(
        call.own(call.tables.constraints, num(call.body.id)).id,
        readConstraint(call),
      ),
    ),
  ),
  del('statusConstraint/{id}', may('TaskStatus', 'Delete', admins), deleteOwn('constraints')),
  get('statusConstraint/links', signedIn, (call) =>
    done(
      linkedConstraints(call, call.queryId('entityType'), call.queryId('entityId')).filter(
        ({ companyId }) => companyId === call.companyId,
      ),
    ),
  ),
  post('statusConstraint/links', may('TaskStatus', ['Create', 'Edit'], admins), addLink),
  del('statusConstraint/links', may('TaskStatus', ['Edit', 'Delete'], admins), removeLink),
  get('tasks/{id}/status-constraints', sees(['TaskStatus', 'Task'], everybody), (call) =>
    done(constraintsOf(call, call.task(call.id()))),
  ),
  put(
    'tasks/{id}/status-constraints',
    either(sees('TaskStatus', everybody), may('Task', 'Edit', everybody)),
    saveValues,
  ),
];
