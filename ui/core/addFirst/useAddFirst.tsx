import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { addFirst } from '@/core/controls/selects/addFirst';
import { lookups, type Lookup } from '@/core/lookups/lookups';
import { changeLookup, useLookup } from '@/core/lookups/useLookup';
import type { Client } from '@/core/types/client';
import type { Project } from '@/core/types/project';
import { useMayAdd } from './useMayAdd';

const NewClientDialog = lateComponent(
  async () => (await import('@/core/clients/NewClientDialog')).NewClientDialog,
);
const ProjectCreateOrEdit = lateComponent(
  async () => (await import('@/core/projects/ProjectCreateOrEdit')).ProjectCreateOrEdit,
);

function useFirst<T>(lookup: Lookup<T>, label: string | false, onAdded: (record: T) => void) {
  const { list, isKnown } = useLookup(lookup);
  const [isAdding, setAdding] = useState(false);
  const offered = isKnown && list.length === 0 && label;
  const orAdd = useCallback(
    <O extends { value?: number; label: string }>(options: O[]) =>
      offered ? [...options, addFirst(offered, () => setAdding(true))] : options,
    [offered],
  );
  const add = offered ? () => setAdding(true) : undefined;
  const takeNew = (record: T | undefined) => {
    setAdding(false);
    if (!record) return;
    changeLookup(lookup, (old) => [...old, record]);
    onAdded(record);
  };
  return { isAdding, setAdding, orAdd, add, takeNew };
}

/**
 * For selects in which a client is chosen for something new. `orAdd(options)` are the choices, with the offer to add
 * the first client while the firm has none and the user may (`add` is the same for a button); `dialog` stands beside the select; `onAdded` chooses.
 */
export function useAddFirstClient(onAdded: (client: Client) => void) {
  const { t } = useTranslation();
  const label = useMayAdd().client && t('taskSheet.addClient');
  const { isAdding, setAdding, orAdd, add, takeNew } = useFirst(lookups.clients, label, onAdded);
  const dialog = isAdding && <NewClientDialog onAdded={takeNew} onClose={() => setAdding(false)} />;
  return { orAdd, add, dialog };
}

/** As `useAddFirstClient`, where a project is chosen. */
export function useAddFirstProject(onAdded: (project: Project) => void) {
  const { t } = useTranslation();
  const label = useMayAdd().project && t('taskSheet.addProject');
  const { isAdding, setAdding, orAdd, takeNew } = useFirst(lookups.projects, label, onAdded);
  const dialog = isAdding && (
    <ProjectCreateOrEdit isModalOpen setModalOpen={setAdding} saveCallback={takeNew} />
  );
  return { orAdd, dialog };
}
