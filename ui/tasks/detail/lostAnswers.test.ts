/*
 * Checks that a saving isn't doubled when its answer gets lost, that is, when the server made the
 * record but the reply never came. Each case pairs a save call with the record made from it. The
 * calls run through the real services; only the post and get of httpHelper are replaced, so a
 * second try has to find the record by reading instead of posting once more.
 */
import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { saveClient } from '@/core/api/clientService';
import { saveClientContact } from '@/core/api/clientContactService';
import { saveClientCredentials } from '@/core/api/clientCredentialService';
import { saveProject, saveProjectChecklist } from '@/core/api/projectService';
import { saveTeamMember } from '@/core/api/teamService';
import { httpHelper } from '@/core/http/httpHelper';
import { setUserLoginData } from '@/core/session/loginStore';
import {
  saveChecklistTemplate,
  saveTaskChecklist,
  saveTaskChecklistItem,
} from '../checklist/checklistService';
import { saveAttachment } from '@/core/api/taskAttachmentService';
import { saveTaskBulkUpload } from '../register/upload/taskBulkUploadService';
import { saveServicePackage } from '../packages/servicePackageService';
import { saveClientReminder, SaveTaskMessages } from './messages/clientMessageService';
import { createTaskRisk } from './risks/taskRiskService';

beforeEach(() => setUserLoginData({ token: 't', userId: 1 } as never));

const createdDate = new Date().toISOString();
/**
 * Serves as what is sent and as what is stored, for the single line and for the whole checklist.
 */
const line = { id: 0, taskId: 5, title: 'Call', order: 2, checked: false };
/**
 * Shared by the document and the task upload; their stored records bear the name of this file.
 */
const form = new FormData();
form.append('file', new File(['x'], 'a.pdf'));
const reminder = { title: 'GST', clienId: 3, clientId: 3, taskId: 5 };

/** What is sent, and the record that the server made of it before its answer got lost. */
const cases: [string, () => Promise<unknown>, Record<string, unknown>][] = [
  [
    'e-mail',
    () => SaveTaskMessages({ title: 'GST', body: '<p>a</p>', clienId: 3, taskId: 5, attachmentUrls: [] }),
    { messageTitle: 'GST', messageBody: '<p>a</p>', sendOn: createdDate },
  ],
  ['reminder', () => saveClientReminder(reminder, [{ id: 1 } as never]), { messageTitle: 'GST' }],
  ['document', () => saveAttachment(form, 5), { fileName: 'a.pdf', createdDate }],
  [
    'risk',
    () => createTaskRisk(5, { risk: 'Late', impact: 'low' }),
    { risk: 'Late', impact: 'low', createdDate },
  ],
  ['checklist line', () => saveTaskChecklistItem(line), line],
  ['checklist', () => saveTaskChecklist({ taskId: 5, isReplace: false, checklistItems: [line] }), line],
  [
    'checklist template',
    () =>
      saveChecklistTemplate({
        id: 0,
        name: 'Audit',
        checklistTemplateItems: [{ id: 0, title: 'Call', order: 1 }],
      }),
    { name: 'Audit', title: 'Call' },
  ],
  ['project', () => saveProject({ name: 'Audit' }), { name: 'Audit', createdDate }],
  [
    'contact',
    () =>
      saveClientContact({ clientId: 3, contactPerson: 'Ravi', isAdminOnly: false, enableWhatsapp: false }),
    { contactPerson: 'Ravi' },
  ],
  ['credential', () => saveClientCredentials({ clientId: 3, userName: 'ravi' }), { userName: 'ravi' }],
  ['client', () => saveClient({ name: 'Acme ', mobile: '1' }), { name: 'Acme', mobile: '1' }],
  ['task upload', () => saveTaskBulkUpload(form), { fileName: 'a.pdf', createdDate }],
  [
    'service package',
    () => saveServicePackage({ title: 'Start-up', projectId: 4 }, []),
    { title: 'Start-up', projectId: 4 },
  ],
  [
    'team member',
    () => saveTeamMember({ teamId: 2, companyId: 1, userId: '4', userName: 'ravi' }),
    { userId: 4 },
  ],
  [
    'project line',
    () => saveProjectChecklist({ projectId: 4, checkListName: 'Call' }),
    { checkListName: 'Call' },
  ],
];

// The stored record may differ in form from what was sent and must still be recognised: 'Acme '
// comes back as 'Acme', and user '4' as 4.
it.each(cases)('sends one %s though the answer gets lost', async (_name, send, stored) => {
  // An error with a code but no response, which is how axios reports a broken connection. It
  // leaves open whether the request arrived.
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(new AxiosError('Network Error', 'ERR_NETWORK'));
  // The id comes last in the spread, since the checklist line brings an id of 0 that would
  // otherwise win over 9.
  const get = vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [{ ...stored, id: 9 }] } as never);
  // The lost answer is reported as a failed reply and not thrown, so callers need no catch for it.
  expect(await send()).toMatchObject({ data: { success: false } });
  // The second try finds the record and answers with its id, as if the first answer had come. The
  // count below proves that nothing was posted for it.
  expect(await send()).toMatchObject({ data: { success: true, model: { id: 9 } } });
  expect(post).toHaveBeenCalledOnce();

  // Where it never arrived it is sent again.
  await send();
  // The saving found above is settled, so the third call was posted anew and lost as well. Now the
  // list is empty: the fourth call finds nothing and posts again, which makes three posts in all.
  get.mockResolvedValue({ data: [] } as never);
  post.mockResolvedValue({ data: { success: true } } as never);
  expect(await send()).toMatchObject({ data: { success: true } });
  expect(post).toHaveBeenCalledTimes(3);
  // Takes the spies off, so that the next case counts its posts from zero.
  vi.restoreAllMocks();
});
