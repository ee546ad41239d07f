/*
 * Manages a firm's tags and puts them on tasks or takes them off. A task holds its tags as a list
 * of ids, and both routes that change this list go through one function, told by a flag whether
 * the tag is to be on or off.
 */
import { openTasks } from './saving/readTasks';
import { signedIn, may, everybody } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import { done } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { num } from '../http/values';
import { readTag } from '../shared/readTag';
import type { Call } from '../http/call';
import { TaskReader } from '../shared/TaskReader';

function setTags(call: Call, tagId: number, isOn: boolean) {
  const task = call.task(call.id());
  // The tag is taken out first in either case, so adding it twice leaves one: [3, 5] with 3 added
  // becomes [5, 3].
  const others = task.tagIds.filter((id) => id !== tagId);
  // Only adding looks the tag up among the firm's own; an id whose tag is gone can still be taken
  // off.
  if (isOn) call.own(call.tables.tags, tagId);
  call.tables.tasks.update(task.id, { tagIds: isOn ? [...others, tagId] : others });
  return done();
}

export const taskTagRoutes: Route[] = [
  get('tasks/tags', signedIn, (call) => call.tables.tags.of(call.companyId)),
  post('tasks/tags', may('Task', ['Create', 'Edit'], everybody), (call) =>
    done(call.tables.tags.add({ ...readTag(call, call.tables.tags), companyId: call.companyId })),
  ),
  put('tasks/tags/{tagId}', may('Task', ['Create', 'Edit'], everybody), (call) => {
    // Finds the tag within the caller's firm before the update, which goes by the id alone.
    const { id } = call.own(call.tables.tags, call.id('tagId'));
    return done(call.tables.tags.update(id, readTag(call, call.tables.tags, id)));
  }),
  del('tasks/tags/{id}', may('Task', ['Create', 'Edit'], everybody), deleteOwn('tags')),
  get('tasks/{id}/tags', openTasks, (call) => new TaskReader(call).tags(call.task(call.id()))),
  post('tasks/{id}/tags', may('Task', ['Create', 'Edit'], everybody), (call) =>
    setTags(call, num(call.body.tagId), true),
  ),
  del('tasks/{id}/tags/{tagId}', may('Task', ['Create', 'Edit'], everybody), (call) =>
    setTags(call, call.id('tagId'), false),
  ),
];
