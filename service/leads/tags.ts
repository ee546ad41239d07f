/*
 * Keeps the company's lead tags and their assignment to leads. A lead stores only tag ids, in
 * tagIds, and tagsOf looks the tags up when they are asked for, so a renamed tag shows its new
 * name on all its leads.
 */
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { num } from '../http/values';
import { readTag } from '../shared/readTag';
import { listsLeads, ownLead, seesLead, writesLead } from './leads';
import type { LeadRow } from './records';

/**
 * Ids that no longer lead to a tag are skipped, so a leftover id does no harm to the reply.
 */
const tagsOf = (call: Call, { tagIds }: LeadRow) =>
  tagIds.map((id) => call.tables.leadTags.get(id)).filter((tag) => tag !== undefined);

function setTag(call: Call, tagId: number, isOn: boolean) {
  const lead = ownLead(call, call.id());
  // Taking the tag out first keeps ids unique when it is set twice: 3 set on [3, 5] gives [5, 3].
  const others = lead.tagIds.filter((id) => id !== tagId);
  // Only setting looks the tag up; removing also works for an id whose tag is gone.
  if (isOn) call.own(call.tables.leadTags, tagId);
  call.tables.leads.update(lead.id, { tagIds: isOn ? [...others, tagId] : others });
  return done();
}

export const leadTagRoutes: Route[] = [
  get('leads/tags', seesLead, (call) => call.tables.leadTags.of(call.companyId)),
  get('leads/tags/assignments', listsLeads, (call) =>
    call.tables.leads
      .of(call.companyId)
      .filter(({ tagIds }) => tagIds.length > 0)
      .map((lead) => ({ leadId: lead.id, tags: tagsOf(call, lead) })),
  ),
  post('leads/tags', writesLead, (call) =>
    done(call.tables.leadTags.add({ ...readTag(call, call.tables.leadTags), companyId: call.companyId })),
  ),
  put('leads/tags/{tagId}', writesLead, (call) => {
    const { id } = call.own(call.tables.leadTags, call.id('tagId'));
    return done(call.tables.leadTags.update(id, readTag(call, call.tables.leadTags, id)));
  }),
  del('leads/tags/{id}', writesLead, deleteOwn('leadTags')),
  get('leads/{id}/tags', seesLead, (call) => tagsOf(call, ownLead(call, call.id()))),
  post('leads/{id}/tags', writesLead, (call) => setTag(call, num(call.body.tagId), true)),
  del('leads/{id}/tags/{tagId}', writesLead, (call) => setTag(call, call.id('tagId'), false)),
];
