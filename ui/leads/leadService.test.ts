/*
 * Checks that a record whose answer got lost is not posted a second time, for a lead, an activity
 * and a bulk of activities. A faked server keeps what is posted under the path where it is read,
 * and fails right after storing the first record. The saves that follow are judged by their
 * answers and by the number of posts.
 */
import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { setUserLoginData } from '@/core/session/loginStore';
import { addLeads, createActivitiesBulk, createActivity } from './leadService';

const lead = { id: 0, name: 'Sri Traders', mobile: '98400 11111', statusId: 1 };
const activity = {
  id: 0,
  leadId: 7,
  activityDate: '2026-03-01',
  action: '',
  note: 'Wants an offer',
  nextAction: 'Call',
  createdBy: '',
  createdDate: 0,
};

/** What the server has stored, by the path under which it is read. */
let stored: Record<string, object[]>;
beforeEach(() => {
  stored = { Leads: [], 'Leads/7/activity': [] };
  setUserLoginData({ userId: 3, token: 'token', companyId: 1 } as never);
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => ({ data: stored[url] }) as never);
});

it.each([
  ['a lead', 'Leads', () => addLeads(lead)],
  ['an activity', 'Leads/7/activity', () => createActivity(activity)],
  [
    'the activities of several leads',
    'Leads/7/activity',
    () => createActivitiesBulk([activity, { ...activity, leadId: 8 }]),
  ],
])('records %s once though the answer got lost', async (_, place, save) => {
  // The count of posts starts at zero for each case.
  const post = vi.spyOn(httpHelper, 'post').mockReset();
  post.mockImplementation(async (_url, body) => {
    const now = new Date().toISOString();
    // A bulk body is an array and a single record is not; flat() makes both a list, whose first
    // entry is stored.
    stored[place]!.push({ ...([body].flat()[0] as object), createdDate: now, lastUpdatedDate: now });
    if (stored[place]!.length === 1) throw new AxiosError('Network Error');
    return { data: { success: true } } as never;
  });
  expect((await save())?.data).toMatchObject({ success: false });
  expect((await save())?.data).toMatchObject({ success: true });
  // The second save has to succeed without a post of its own.
  expect(post).toHaveBeenCalledTimes(1);
  // The same once more is meant.
  expect((await save())?.data).toMatchObject({ success: true });
  expect(post).toHaveBeenCalledTimes(2);
});
