import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { wasAccepted } from '../api/replyBodies';
import { showErrorToast, showSuccessToast } from '../feedback/toasts';
import { useLatestRead } from '../hooks/useLatestRead';
import { succeeded, type ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { listErrorMessages, showErrorMessages } from '../http/showErrorMessages';
import { refreshLookup } from '../lookups/useLookup';
import { edited, over, sent, type Draft } from '../records/draft';
import type { TaskTag, TaskTagText } from '../types/taskTag';
import type { TagCalls } from './tagCalls';

type Tags = readonly TaskTag[];

const textOf = ({ name, colorCode }: TaskTag): TaskTagText => ({ name, colorCode });
const without = (tags: Tags, id: number): Tags => tags.filter((tag) => tag.id !== id);
const withTag = (tags: Tags, tag: TaskTag): Tags => [...without(tags, tag.id), tag];

/** What was sent of a tag as it was opened: the answer may have got lost. */
const drafts = new WeakMap<TaskTag, Draft<TaskTagText>>();

async function isDone(call: HttpReply<ApiEnvelope | undefined>): Promise<boolean> {
  try {
    return wasAccepted(await call);
  } catch {
    return false;
  }
}

/**
 * The company's tags and those of one record. Changes don't wait for each other: each takes effect on
 * the lists as they stand when its own reply arrives.
 */
export function useTags(
  calls: TagCalls,
  ownerId: number,
  initialTags: Tags,
  onChange?: (tags: TaskTag[]) => void,
) {
  const company = useLatestRead<Tags>('tags', async () => (await calls.getAll())?.data);
  const { failed, setData: setCompanyTags } = company;
  const [ownTags, setOwnTags] = useState(initialTags);
  const newest = useRef(initialTags);

  useLayoutEffect(() => {
    newest.current = initialTags;
    setOwnTags(initialTags);
  }, [initialTags]);

  useEffect(() => {
    if (failed && calls.tellsMore) showErrorToast('Failed to load tags');
  }, [failed, calls]);

  const change = (update: (tags: Tags) => Tags) => {
    newest.current = update(newest.current);
    setOwnTags(newest.current);
  };
  const changeCompany = (update: (tags: Tags) => Tags) => {
    setCompanyTags((tags = []) => update(tags));
    void refreshLookup(calls.offered);
  };
  const report = () => onChange?.([...newest.current]);

  const assign = async (tag: TaskTag, failure: string) => {
    const done = await isDone(calls.assign(ownerId, tag.id));
    if (!done) showErrorToast(failure);
    else {
      change((tags) => withTag(tags, tag));
      report();
    }
    return done;
  };

  const remove = async ({ id }: TaskTag, failure = 'Failed to remove tag') => {
    if (!(await isDone(calls.unassign(ownerId, id)))) return showErrorToast(failure);
    change((tags) => without(tags, id));
    report();
  };

  const toggle = (tag: TaskTag) => {
    const failure = 'Failed to update tag';
    return newest.current.some(({ id }) => id === tag.id) ? remove(tag, failure) : assign(tag, failure);
  };

  /** Makes a tag of the company and puts it on the record; without both done, why, as far as it isn't told yet. */
  const create = async (text: TaskTagText, requestId: string): Promise<string | undefined> => {
    const reply = await calls.create(text, requestId);
    const tag = reply?.data?.model;
    if (!succeeded(reply?.data) || !tag) {
      // A colleague may have made it since the list was read: then it has to be there to choose.
      if (reply) void company.reload();
      const reasons = reply?.data?.errorMessage;
      if (!calls.tellsMore) return listErrorMessages(reasons).join(' ');
      showErrorMessages(reasons, 'Failed to create tag');
      return '';
    }
    changeCompany((tags) => withTag(tags, tag));
    if (!(await assign(tag, 'Failed to create tag'))) return '';
    showSuccessToast(`Tag "${tag.name}" created and added`);
    return undefined;
  };

  const update = async (tag: TaskTag, text: TaskTagText): Promise<boolean> => {
    const { id } = tag;
    const draft = edited(drafts.get(tag) ?? {}, textOf(tag), text);
    drafts.set(tag, sent(draft));
    // Another colour leaves the name that a colleague has given it meanwhile.
    const stored = (await calls.getAll())?.data.find((one) => one.id === id) ?? tag;
    const merged = over(textOf(stored), draft);
    if (!(await isDone(calls.update(id, merged)))) {
      showErrorToast('Failed to update tag');
      return false;
    }
    const renamed = (tags: Tags) => tags.map((one) => (one.id === id ? { ...one, ...merged } : one));
    changeCompany(renamed);
    change(renamed);
    showSuccessToast('Tag updated');
    return true;
  };

  /** Takes the tag off every record as well. */
  const destroy = async ({ id }: TaskTag): Promise<boolean> => {
    if (!(await isDone(calls.destroy(id)))) {
      showErrorToast('Failed to delete tag');
      return false;
    }
    changeCompany((tags) => without(tags, id));
    change((tags) => without(tags, id));
    report();
    showSuccessToast('Tag deleted');
    return true;
  };

  return { company, ownTags, toggle, remove, create, update, destroy };
}
