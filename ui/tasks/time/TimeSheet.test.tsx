/*
 * Walks through the time sheet as a user would and checks when the add button opens the dialog.
 * The services and toasts are mocked, and the lookups are given both through the context and in
 * the shared store. The steps build on one another, so their order and the running count of
 * warnings matter.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { AxiosResponse } from 'axios';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { getTaskBoard } from '@/core/api/taskService';
import { getTimesheet } from '@/core/api/timesheetService';
import { showWarningToast } from '@/core/feedback/toasts';
import { lookups as shared } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import { TimeSheet } from './TimeSheet';
import { Allowed } from '../../../tests/Allowed';

// Vitest lifts these calls above the imports, so the component already gets the mocked modules.
vi.mock('@/core/api/taskService');
vi.mock('@/core/api/timesheetService');
vi.mock('@/core/feedback/toasts');
void setUpTranslation();

/**
 * Only `data` is filled in, and the cast stands for the rest of the Axios response.
 */
const reply = <T,>(data: T) => ({ data }) as AxiosResponse<T>;
const project = (id: number, name: string) => ({ id, name, companyId: 1, categoryId: 1 });
const lookups = { ...emptyLookups, isList: false, projects: [project(1, 'Audit'), project(2, 'GST')] };

it('adds time only to a task that is named on the screen', async () => {
  vi.mocked(getTaskBoard).mockResolvedValue(
    reply([
      { id: 11, title: 'Check the stock', projectId: 1 },
      { id: 22, title: 'File the return', projectId: 2 },
    ]),
  );
  vi.mocked(getTimesheet).mockResolvedValue(
    reply([{ id: 1, userId: 3, userName: 'Meera', startDateTime: '2026-03-09', timeSpent: 61 }]),
  );
  changeLookup(shared.clients, () => []);
  changeLookup(shared.projects, () => lookups.projects);
  render(
    <TaskBoardContext value={lookups}>
      <TimeSheet />
    </TaskBoardContext>,
    { wrapper: Allowed },
  );
  // Types part of a label into the dropdown and takes the match with Enter.
  const choose = async (label: RegExp, text: string) => {
    await userEvent.type(screen.getByLabelText(label), `${text}{Enter}`);
  };
  const add = () => userEvent.click(screen.getByRole('button', { name: 'Add Timesheet' }));

  // With nothing chosen the task is 0 and no task list has been read, so the button warns.
  await add();
  expect(showWarningToast).toHaveBeenCalledTimes(1);
  await choose(/Project/, 'Audit');
  await choose(/Task/, 'Check');
  expect(await screen.findByText('1:01')).toBeVisible();

  // The task of the first project stays chosen, so its 61 minutes are still shown as 1:01. The
  // task list now holds only task 22, however, and adding has to warn a second time.
  await choose(/Project/, 'GST');
  expect(screen.getByText('1:01')).toBeVisible();
  await add();
  expect(showWarningToast).toHaveBeenCalledTimes(2);
  expect(screen.queryByRole('dialog')).not.toBeInTheDocument();

  // Task 22 is in the list of the chosen project, so now the dialog opens.
  await choose(/Task/, 'File');
  await add();
  expect(screen.getByRole('dialog')).toBeVisible();
});
