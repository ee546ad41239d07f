/*
 * Checks the template editor over a mocked service. One test edits a stored template whose items
 * can't be read at first, the other imports public templates whose replies come in the wrong
 * order. Both look at what is sent on saving, and at the saves that must send nothing.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import {
  getAllChecklistTemplates,
  getAllPublicChecklistTemplates,
  getChecklistTemplateItems,
  getPublicChecklistTemplateItems,
  saveChecklistTemplate,
  updateChecklistTemplate,
} from '@/tasks/checklist/checklistService';
import { AddChecklistTemplate } from './AddChecklistTemplate';

vi.mock('@/tasks/checklist/checklistService');
vi.mock('@/core/feedback/toasts');

const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
/**
 * The id repeats the order, so item('Sign', 3) has id 3 and can be followed through a save.
 */
const item = (title: string, order: number) => ({ id: order, title, description: '', order });

it('stores neither an empty list over unread items nor an old name over a new one', async () => {
  vi.mocked(getChecklistTemplateItems).mockResolvedValueOnce(undefined);
  render(<AddChecklistTemplate selectedTemplate={{ id: 4, name: 'Audit' }} closeModal={vi.fn()} />);
  await screen.findByRole('button', { name: 'Try again' });
  // The items are still unknown, so a save now would overwrite the stored ones with an empty list.
  await save();
  expect(updateChecklistTemplate).not.toHaveBeenCalled();

  // Out of order and with a gap on purpose. The items must be sent sorted, and the added one gets
  // 4, one past the highest order, where counting the two items would give 3.
  const items = [item('Sign', 3), item('Count', 1)];
  vi.mocked(getChecklistTemplateItems).mockResolvedValue({ data: items } as never);
  // The dialog was opened with the name 'Audit', but the stored name is a newer one by now, and
  // that is the name the update must carry.
  const renamed = { id: 4, name: 'Audit of banks' };
  vi.mocked(getAllChecklistTemplates).mockResolvedValue({ data: [renamed] } as never);
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await userEvent.type(await screen.findByDisplayValue('Count'), ' twice');
  await userEvent.click(screen.getByRole('button', { name: /Add Item/ }));
  // Types into whatever has the focus, so the new item's field must have taken it.
  await userEvent.keyboard('Send');
  await save();
  expect(vi.mocked(updateChecklistTemplate).mock.lastCall?.[0]).toMatchObject({
    ...renamed,
    checklistTemplateItems: [item('Count twice', 1), item('Sign', 3), { id: 0, title: 'Send', order: 4 }],
  });
});

it('takes the items of the public template chosen last, as new ones', async () => {
  const templates = [
    { id: 1, name: 'GST' },
    { id: 2, name: 'TDS' },
  ];
  vi.mocked(getAllPublicChecklistTemplates).mockResolvedValue({ data: templates } as never);
  // Collects the resolvers in the order of the requests: answers[0] belongs to GST and answers[1]
  // to TDS.
  const answers: ((reply: never) => void)[] = [];
  vi.mocked(getPublicChecklistTemplateItems).mockImplementation(
    () => new Promise((resolve) => answers.push(resolve as never)),
  );
  render(<AddChecklistTemplate selectedTemplate={{}} closeModal={vi.fn()} />);
  await userEvent.click(screen.getByRole('button', { name: 'Import Public Templates' }));
  for (const { name } of templates) {
    await userEvent.click(screen.getByLabelText('Select Public Template'));
    await userEvent.click(await screen.findByRole('option', { name }));
  }
  // Neither template has answered yet, so there are no items to store.
  await save();
  expect(saveChecklistTemplate).not.toHaveBeenCalled();
  // The template chosen last answers first. An editor that took whichever reply came last would
  // end up with 'File'.
  answers[1]?.({ data: [item('Pay', 7)] } as never);
  answers[0]?.({ data: [item('File', 1)] } as never);
  await screen.findByDisplayValue('Pay');
  await save();
  // The imported item is stored as a new one: its id 7 becomes 0 and its order 7 becomes 1, while
  // the name comes from the public template.
  expect(saveChecklistTemplate).toHaveBeenCalledExactlyOnceWith(
    {
      id: 0,
      name: 'TDS',
      checklistTemplateItems: [{ ...item('Pay', 1), id: 0 }],
    },
    expect.any(String),
  );
});
