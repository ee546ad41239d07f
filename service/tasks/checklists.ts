/*
 * Keeps the checklist lines of tasks, and the templates from which lines can be copied. A line
 * belongs to a task and is reached through it, while a template belongs to a company and holds its
 * items inside its own row. Lines are added one by one or as a whole list, and then ticked by id.
 * Templates are read from the body in the same way for adding and for changing. Public templates
 * come from a constant and can only be read here.
 */
import { byRank, sees, everybody, leadersOr, may, either } from '../access/access';
import { deleteOwn, deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, refuse, requireFields } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { flag, list, num, text } from '../http/values';
import { PUBLIC_TEMPLATES } from './publicTemplates';
import { fullNameOf } from '../shared/fullNameOf';

type Body = Record<string, unknown>;

/**
 * A new line starts unticked and without a name, whatever the body says about that. Both ways of
 * adding go through here.
 */
function addLine(call: Call, taskId: number, line: Body) {
  return call.tables.checklist.add({
    taskId,
    title: text(line.title),
    description: text(line.description),
    order: num(line.order),
    checked: false,
    actionedBy: '',
    actionedOn: null,
    checklistTemplateItemId: num(line.checklistTemplateItemId),
  });
}

/**
 * Asks for the task before it deletes anything, so a task that takes no additions keeps its lines.
 * With isReplace and an empty list the checklist ends up empty; without isReplace the new lines
 * join the old ones.
 */
function apply(call: Call) {
  const { body, tables } = call;
  const task = call.taskToAddTo(num(body.taskId));
  if (flag(body.isReplace))
    tables.checklist.of(task.id).forEach((line) => deleteRecord(call, 'checklist', line.id));
  return done(list(body.checklistItems).map((line) => addLine(call, task.id, line)));
}

function addOne(call: Call) {
  requireFields(call.body, { title: 'Checklist item' });
  return done(addLine(call, call.taskToAddTo(num(call.body.taskId)).id, call.body));
}

function tick(call: Call) {
  const { body, tables, user } = call;
  const line =
    tables.checklist.get(num(body.id)) ??
    notFound('Somebody has changed this checklist meanwhile. Please open it again.');
  // The line was found by its id alone, among those of all tasks. Its task has to be asked for
  // through the call before the line is changed.
  call.task(line.taskId);
  const checked = flag(body.checked);
  // Name and time are set and emptied together with the tick, so an unticked line never keeps them
  // from here.
  const action = {
    checked,
    actionedBy: checked ? fullNameOf(user) : '',
    actionedOn: checked ? new Date().toISOString() : null,
  };
  // An order that is missing or 0 leaves the line where it stands. When the tick is the same as
  // before, the spread gets false and adds nothing, so only the order is written.
  return done(
    tables.checklist.update(line.id, {
      order: num(body.order) || line.order,
      // Whoever has done the step stays named when a colleague, who didn't see the tick yet, sets it again.
      ...(checked !== line.checked && action),
    }),
  );
}

/**
 * Reads name and items for both adding and changing a template. It refuses before it builds
 * anything, so no half-read template is saved.
 */
function readTemplate(call: Call) {
  requireFields(call.body, { name: 'Template name' });
  if (list(call.body.checklistTemplateItems).some((item) => !text(item.title).trim()))
    refuse('Every checklist item needs a title.');
  // Items keep their ids through a change, so that lines copied from them still name them.
  const known = call.tables.checklistTemplates.all().flatMap((t) => t.checklistTemplateItems ?? []);
  // New ids follow the highest one in all templates, not just in this one, as a line names its
  // item by the id alone. With 3 and 7 in use, two new items get 8 and 9; the 0 makes the first id
  // 1 when there are none.
  let next = Math.max(0, ...known.map((item) => item.id)) + 1;
  return {
    name: text(call.body.name).trim(),
    checklistTemplateItems: list(call.body.checklistTemplateItems).map((item, i) => ({
      id: num(item.id) || next++,
      title: text(item.title),
      description: text(item.description),
      order: num(item.order) || i + 1,
    })),
  };
}

const templates = (call: Call) => call.tables.checklistTemplates;

const readTemplates = sees(['ChecklistTemplate', 'TaskChecklist', 'TaskScheduler'], everybody);
/** Screens offer this by rank, whatever the role. */
const changesLines = byRank(leadersOr('ChecklistTemplateForAll'));

export const checklistRoutes: Route[] = [
  get('taskChecklist', sees('TaskChecklist', everybody), (call) =>
    call.tables.checklist.of(call.task(call.queryId('taskId')).id),
  ),
  post('taskChecklist', changesLines, apply),
  post('taskChecklist/item', changesLines, addOne),
  patch('taskChecklist/item', sees('TaskChecklist', everybody), tick),
  get('taskChecklist/templates', readTemplates, (call) =>
    templates(call)
      .of(call.companyId)
      .map(({ id, name, createdBy }) => ({ id, name, createdBy })),
  ),
  get(
    'taskChecklist/templates/{id}/items',
    readTemplates,
    (call) => call.own(templates(call), call.id()).checklistTemplateItems ?? [],
  ),
  get('taskChecklist/templates/public', readTemplates, () =>
    PUBLIC_TEMPLATES.map(({ id, name, createdBy }) => ({ id, name, createdBy })),
  ),
  get(
    'taskChecklist/templates/public/{id}/items',
    readTemplates,
    (call) => PUBLIC_TEMPLATES.find((t) => t.id === call.id())?.checklistTemplateItems ?? notFound(),
  ),
  post(
    'taskChecklist/template',
    either(may('ChecklistTemplate', 'Create', leadersOr('ChecklistTemplateForAll')), changesLines),
    (call) => {
      // Only adding sets the creator and the company; a change hands over just the name and the
      // items.
      const createdBy = fullNameOf(call.user);
      return done(templates(call).add({ ...readTemplate(call), createdBy, companyId: call.companyId }));
    },
  ),
  put(
    'taskChecklist/template',
    may('ChecklistTemplate', 'Edit', leadersOr('ChecklistTemplateForAll')),
    (call) =>
      done(templates(call).update(call.own(templates(call), num(call.body.id)).id, readTemplate(call))),
  ),
  del(
    'taskChecklist/template/{id}',
    may('ChecklistTemplate', 'Delete', leadersOr('ChecklistTemplateForAll')),
    deleteOwn('checklistTemplates'),
  ),
];
