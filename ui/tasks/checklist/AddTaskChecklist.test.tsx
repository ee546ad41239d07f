/*
 * Checks the dialog over a mocked service: what it sends, when it sends nothing and when it
 * closes. Each test starts from a newly rendered dialog for task 5 with two stored templates,
 * whose items arrive only when the test releases them through answers.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import {
  getAllChecklistTemplates,
  getChecklistTemplateItems,
  saveChecklistTemplate,
  saveTaskChecklist,
} from './checklistService';
import type { ChecklistTemplateItem } from '@/core/types/checklist';
import { AddTaskChecklist } from './AddTaskChecklist';

vi.mock('./checklistService');
vi.mock('@/core/feedback/toasts');

const item = (id: number, title: string, order: number): ChecklistTemplateItem => ({
  id,
  title,
  description: '',
  order,
});
const closeModal = vi.fn();
/**
 * Filled by the mocked read under the template's id. Calling an entry answers that read, so a test
 * decides in which order the replies come.
 */
let answers: Record<number, (items: ChecklistTemplateItem[]) => Promise<void>>;
const done = { data: { success: true } } as never;

beforeEach(async () => {
  // This drops the mocks' implementations along with their calls, so the replies below have to be
  // set up anew for each test.
  vi.resetAllMocks();
  answers = {};
  vi.mocked(getAllChecklistTemplates).mockResolvedValue({
    data: [1, 2].map((id) => ({ id, name: `Template ${id}` })),
  } as never);
  vi.mocked(getChecklistTemplateItems).mockImplementation(
    (id) =>
      new Promise((resolve) => {
        // act lets React take in the reply before the test goes on.
        answers[id] = (data) => act(async () => resolve({ data } as never));
      }),
  );
  vi.mocked(saveTaskChecklist).mockResolvedValue(done);
  vi.mocked(saveChecklistTemplate).mockResolvedValue(done);
  const isUpToDate = () => Promise.resolve(true);
  const props = { taskId: 5, isReplace: true, isUpToDate, closeModal };
  await act(async () => void render(<AddTaskChecklist {...props} />));
});

const choose = async (name: string) => {
  await userEvent.click(screen.getByRole('combobox'));
  await userEvent.click(screen.getByRole('option', { name }));
};
const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }));

it('replaces the lines only by those of the template chosen last, once they are read', async () => {
  // No template is chosen yet, so this save may send nothing.
  await save();
  await choose('Template 1');
  await choose('Template 2');
  // The first template answers after the second was chosen. Its item must not be taken for one of
  // the second, whose read is still open, so the next save sends nothing either.
  await answers[1]?.([item(1, 'Of the first', 1)]);
  await save();
  expect(saveTaskChecklist).not.toHaveBeenCalled();
  // The items come with order 2 before 1, while the request below has to hold them sorted.
  await answers[2]?.([item(8, 'File', 2), item(9, 'Collect', 1)]);
  await save();
  const line = { id: 0, taskId: 5, description: '', checked: false, actionedBy: '' };
  expect(vi.mocked(saveTaskChecklist).mock.calls).toEqual([
    [
      {
        taskId: 5,
        isReplace: true,
        checklistItems: [
          { ...line, title: 'Collect', order: 1, checklistTemplateItemId: 9 },
          { ...line, title: 'File', order: 2, checklistTemplateItemId: 8 },
        ],
      },
    ],
  ]);
  expect(closeModal).toHaveBeenCalledOnce();
});

it('stores an entered template and applies it only when it is to be used', async () => {
  await userEvent.click(screen.getByLabelText('Create New Template'));
  await userEvent.type(screen.getByLabelText('Template Name'), 'Audit');
  await userEvent.click(screen.getByRole('button', { name: 'Add Item' }));
  await userEvent.type(screen.getByLabelText('Checklist Item 1'), 'Plan');
  // The box starts ticked, so this click turns the use of the template off.
  await userEvent.click(screen.getByLabelText('Use this Template'));
  await save();
  expect(vi.mocked(saveChecklistTemplate).mock.lastCall).toEqual([
    { id: 0, name: 'Audit', checklistTemplateItems: [item(0, 'Plan', 1)] },
    expect.any(String),
  ]);
  expect(saveTaskChecklist).not.toHaveBeenCalled();
  // Storing alone leaves the dialog open, which lets the test go on with the same entered
  // template.
  expect(closeModal).not.toHaveBeenCalled();

  await userEvent.click(screen.getByLabelText('Use this Template'));
  await save();
  expect(vi.mocked(saveTaskChecklist).mock.lastCall?.[0].checklistItems).toMatchObject([
    { title: 'Plan', checklistTemplateItemId: 0 },
  ]);
  expect(closeModal).toHaveBeenCalledOnce();
});
