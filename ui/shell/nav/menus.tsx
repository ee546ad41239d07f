/*
 * Holds a ready-made icon element for each group of the side menu and looks it up by key. Some
 * icons come from lucide-react, the others are drawn here from path data, and both kinds take the
 * same size and stroke width.
 */
import Bolt from 'lucide-react/icons/bolt';
import Box from 'lucide-react/icons/box';
import ClipboardList from 'lucide-react/icons/clipboard-list';
import Columns3 from 'lucide-react/icons/columns-3';
import Files from 'lucide-react/icons/files';
import Hourglass from 'lucide-react/icons/hourglass';
import type { ReactElement } from 'react';
import { OutlineIcon } from '@/core/controls/icons/OutlineIcon';

const look = { size: 18, strokeWidth: 1.7, 'aria-hidden': true } as const;

/**
 * Takes path data laid out for a box of 24 units, not for the 18 of the drawn size.
 */
const drawing = (path: string) => (
  <OutlineIcon size={look.size} box={24} strokeWidth={look.strokeWidth}>
    <path d={path} />
  </OutlineIcon>
);

/**
 * The keys have to equal the iconKey of a group in navGroups, capitals included, so a key must
 * change in both places.
 */
export const menus: readonly { key: string; icon: ReactElement }[] = [
  {
    key: 'menu-dashboard',
    icon: drawing(
      'M3 10.4a2 2 0 0 1 .7-1.5l7-6a2 2 0 0 1 2.6 0l7 6a2 2 0 0 1 .7 1.5V19a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2zM12 16.5V21',
    ),
  },
  { key: 'menu-task-board', icon: <Columns3 {...look} /> },
  { key: 'menu-Timesheet', icon: <Hourglass {...look} /> },
  {
    key: 'menu-projects',
    icon: drawing(
      'M9.5 20H4a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h3.9a2 2 0 0 1 1.7.9l.8 1.2a2 2 0 0 0 1.7.9H20a2 2 0 0 1 2 2v2.5M14.5 14h6a1.5 1.5 0 0 1 1.5 1.5v4a1.5 1.5 0 0 1-1.5 1.5h-6a1.5 1.5 0 0 1-1.5-1.5v-4a1.5 1.5 0 0 1 1.5-1.5z',
    ),
  },
  { key: 'leads-board', icon: <ClipboardList {...look} /> },
  { key: 'menu-Reports', icon: <Files {...look} /> },
  {
    key: 'Invoice-List',
    icon: drawing('M14 2H6a2 2 0 0 0-2 2v16a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V8zM14 2v6h6M8.5 13h7M8.5 17h7'),
  },
  { key: 'menu-asset', icon: <Box {...look} /> },
  { key: 'menu-settings', icon: <Bolt {...look} /> },
];

/**
 * An unknown key gives undefined, so the caller has to cope without an icon.
 */
export const navIcon = (key: string): ReactElement | undefined =>
  menus.find((menu) => menu.key === key)?.icon;
