/*
 * Runs six settings forms through the same two stories: a new record whose first save is left in
 * doubt, and an edit made while a colleague changed the same record. The HTTP helper is spied on,
 * and `stored` plays the server's records, so a test changes what the next read returns by
 * assigning to it.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { ComponentType } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { AssetForm } from '@/admin/assets/AssetForm';
import { ClientGroupForm } from '@/admin/clientGroups/ClientGroupForm';
import { StatusConstraintForm } from '@/admin/constraints/StatusConstraintForm';
import { CrmStatusForm } from '@/admin/crmStatuses/CrmStatusForm';
import { TaskStatusForm } from '@/admin/taskStatuses/TaskStatusForm';
import { TeamForm } from '@/admin/teams/TeamForm';
import { httpHelper } from '@/core/http/httpHelper';
import { noteRequestIds } from '@/core/http/requestIds';
import { setUserLoginData } from '@/core/session/loginStore';
import { Allowed } from '../../../tests/Allowed';

const get = vi.spyOn(httpHelper, 'get');
const post = vi.spyOn(httpHelper, 'post');
const put = vi.spyOn(httpHelper, 'put');
let stored: { id: number }[];

beforeEach(() => {
  // Has to come first, since it also drops the answers that are set up below.
  vi.resetAllMocks();
  setUserLoginData({ token: 't', userId: 1, companyId: 2 } as never);
  noteRequestIds({ headers: { 'request-ids': 'remembered' } } as never);
  put.mockResolvedValue({ data: { success: true } } as never);
  // Copies the shapes the services read: a single client group in an envelope, constraints in an
  // envelope with `success`, the other records as a bare array. Any other address, such as a
  // lookup, gets an empty list.
  get.mockImplementation(async (url) => {
    const isOne = /^ClientGroups\/\d+$/.test(url);
    if (url === 'StatusConstraint') return { data: { success: true, model: stored } } as never;
    const isOfRecords = /^(Teams|ClientGroups|TaskStatus|CrmStatus|Assets)(\?|$)/.test(url);
    return { data: isOne ? { model: stored[0] } : isOfRecords ? stored : [] } as never;
  });
});

// The first column is the name of the prop under which the form takes its record. The forms' props
// differ, hence the cast through `unknown`.
it.each([
  ['team', TeamForm, /Team Name/, { name: 'Audit' }],
  ['group', ClientGroupForm, /Group Name/, { name: 'Audit', clientGroupClients: [{ clientId: 7 }] }],
  ['status', TaskStatusForm, /Status Name/, { name: 'Audit', masterId: 2 }],
  ['status', CrmStatusForm, /Status Name/, { id: 0, name: 'Audit', colorCode: '#112233', order: 1 }],
  [
    'constraint',
    StatusConstraintForm,
    /^(Constraint )?Name/,
    { name: 'Audit', toStatusId: 3, fields: [{ label: 'PAN', fieldType: 1, isRequired: true }] },
  ],
  ['asset', AssetForm, /Asset Name/, { assetName: 'Audit', clientId: 7 }],
] as unknown as [string, ComponentType<Record<string, unknown>>, RegExp, object][])(
  'sends a new %s under the same id though the answer got lost, and later keeps what a colleague changed',
  async (prop, Form, label, record) => {
    // Reads `onSaved` only when called, so it must not be called before that constant is set
    // below.
    const open = (shown: object) =>
      render(
        <Form
          {...{ [prop]: shown }}
          clients={[]}
          nameOf={String}
          isReadOnly={false}
          onClose={() => {}}
          onSaved={onSaved}
        />,
        { wrapper: Allowed },
      );
    const onSaved = vi.fn();
    const save = () => userEvent.click(screen.getByRole('button', { name: /^Save/ }));
    stored = [];
    // The queued answers are used in order: the first press of Save ends in doubt, the second
    // succeeds.
    post.mockResolvedValueOnce({ data: { success: false, isInDoubt: true } } as never);
    post.mockResolvedValueOnce({ data: { success: true } } as never);
    const { unmount } = open(record);
    await save();
    await save();
    await waitFor(() => expect(onSaved).toHaveBeenCalled());
    const [first, second] = post.mock.calls;
    // Compares the whole argument lists, so not only the body but whatever else goes to `post`
    // must be the same.
    expect(first).toEqual(second);
    // Without this the second form would stand beside the first, and the queries by role and label
    // would find two matches.
    unmount();

    const opened = { ...record, id: 5 };
    open(opened);
    // Set after the form was opened, so the description can reach the request only through a fresh
    // read at saving time.
    stored = [{ ...opened, description: 'By a colleague' } as { id: number }];
    await userEvent.type(screen.getByLabelText(label), ' 2026');
    await save();
    await waitFor(() => expect(put).toHaveBeenCalled());
    // The second argument of `put` is the body. It must hold the opened values, the typed name and
    // the colleague's description together.
    expect(put.mock.lastCall?.[1]).toMatchObject({
      ...opened,
      ...changed(record),
      description: 'By a colleague',
    });
  },
);

/**
 * The text typed at the end of "Audit" gives "Audit 2026"; assets keep it under `assetName`, the
 * other records under `name`.
 */
const changed = (record: object) =>
  'assetName' in record ? { assetName: 'Audit 2026' } : { name: 'Audit 2026' };
