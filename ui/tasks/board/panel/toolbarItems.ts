import { ChevronsUpDown, Eye, LayoutGrid, List, Pencil, type LucideIcon } from 'lucide-react';

/** The icons of the board's toolbar, as its help explains them. */
export const TOOLBAR_ITEMS: { Icon: LucideIcon; name: string; description: string }[] = [
  {
    Icon: ChevronsUpDown,
    name: 'Expand / Collapse all',
    description: 'Open or close every group column at once.',
  },
  { Icon: Eye, name: 'Show / Hide completed', description: 'Toggle visibility of tasks in a done status.' },
  {
    Icon: List,
    name: 'List / Board view',
    description: 'Switch between a kanban board and a flat list.',
  },
  {
    Icon: Pencil,
    name: 'Manually-created tasks',
    description: 'When active, shows only tasks created manually — not auto-generated ones.',
  },
  {
    Icon: LayoutGrid,
    name: 'Saved views',
    description: 'Save the current filter + view settings as a named view, or load a previously saved one.',
  },
];
