import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { editProject, getProjects, saveProject } from '@/core/api/projectService';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { setUserLoginData } from '@/core/session/loginStore';
import { ProjectCreateOrEdit } from './ProjectCreateOrEdit';

vi.mock('@/core/api/projectService');
vi.mock('@/core/feedback/toasts');

let lastUser = 0;
// Nothing that another test has left typed.
beforeEach(() => setUserLoginData({ token: 't', userId: ++lastUser, companyId: 2 } as never));

const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }));

it('creates a project and stays open with its entries when that is refused', async () => {
  const setModalOpen = vi.fn();
  const saveCallback = vi.fn();
  render(<ProjectCreateOrEdit isModalOpen setModalOpen={setModalOpen} saveCallback={saveCallback} />);
  await userEvent.type(screen.getByLabelText('Project Name'), 'Audit');
  await userEvent.type(screen.getByPlaceholderText('HH'), '1');
  vi.mocked(saveProject).mockResolvedValueOnce(undefined);
  await save();
  expect(showErrorToast).toHaveBeenLastCalledWith('Failed to create project');
  expect(setModalOpen).not.toHaveBeenCalled();

  const model = { id: 9, name: 'Audit' };
  vi.mocked(saveProject).mockResolvedValueOnce({ data: { success: true, model } } as never);
  await save();
  expect(vi.mocked(saveProject).mock.lastCall?.[0]).toMatchObject({
    name: 'Audit',
    categoryId: 1,
    defaultEstimate: '60',
  });
  expect(setModalOpen.mock.calls).toEqual([[false]]);
  expect(saveCallback.mock.calls).toEqual([[model]]);
});

it('keeps what was typed when its caller makes the same project anew', async () => {
  vi.mocked(getProjects).mockResolvedValue({ data: [] } as never);
  const dialog = () => (
    <ProjectCreateOrEdit
      isModalOpen
      setModalOpen={vi.fn()}
      projectEdit={{ id: 3, name: 'Audit', totalCount: 4 }}
      saveCallback={vi.fn()}
    />
  );
  const { rerender } = render(dialog());
  await userEvent.type(screen.getByLabelText('Project Name'), ' 2026');
  rerender(dialog());
  await save();
  expect(vi.mocked(editProject).mock.lastCall?.[0]).toMatchObject({
    id: 3,
    name: 'Audit 2026',
    totalCount: 4,
  });
});

it('edits a project without undoing what a colleague has changed since the page was read', async () => {
  const stored = { id: 3, name: 'Audit', description: '', defaultEstimate: '90' };
  render(
    <ProjectCreateOrEdit isModalOpen setModalOpen={vi.fn()} projectEdit={stored} saveCallback={vi.fn()} />,
  );
  const theirs = { ...stored, description: 'Theirs', defaultEstimate: '135' };
  vi.mocked(getProjects).mockResolvedValue({ data: [theirs] } as never);
  await userEvent.type(screen.getByLabelText('Project Name'), ' 2026');
  await save();
  expect(vi.mocked(editProject).mock.lastCall?.[0]).toMatchObject({ ...theirs, name: 'Audit 2026' });
  // One half changed here: the estimate is the one that stands in the form.
  await userEvent.clear(screen.getByPlaceholderText('HH'));
  await userEvent.type(screen.getByPlaceholderText('HH'), '3');
  vi.mocked(editProject).mockClear();
  await save();
  expect(showWarningToast).toHaveBeenCalledExactlyOnceWith(
    expect.stringContaining('the default estimate in the meantime'),
  );
  expect(editProject).not.toHaveBeenCalled();
  await save();
  expect(vi.mocked(editProject).mock.lastCall?.[0]).toMatchObject({
    description: 'Theirs',
    defaultEstimate: '210',
    defaultEstimateMinutes: 30,
  });
});
