/**
 * Keeps colour and path of the row actions as plain data, so that any component can draw them in
 * its own svg. Three constants supply the colours, which lets a whole group of actions be
 * recoloured in one place. Since the record is declared as const, its keys are fixed and can serve
 * as a type for the kinds of action.
 */
const EDIT = '#4535C1';
const DELETE = '#dc3545';
/**
 * A reference to a CSS variable, unlike the two fixed hex values: it becomes a colour only where
 * CSS resolves it, not in code that would parse it or append digits for opacity.
 */
const OTHER = 'var(--colour-primary)';

/** Drawing and colour of each kind of row action, for `ActionLegend`; drawn in a box of 24 by 24, holes by even-odd. */
export const legendIcons = {
  call: {
    color: OTHER,
    path: 'M4.6 3h3.700a1 1 0 0 1 .95.68l1.4 4.200a1 1 0 0 1-.35 1.100L8.5 10.400a14 14 0 0 0 5.1 5.100l1.42-1.800a1 1 0 0 1 1.1-.35l4.2 1.400a1 1 0 0 1 .68.95v3.700A1.6 1.6 0 0 1 19.4 21C10.3 21 3 13.7 3 4.600A1.6 1.6 0 0 1 4.6 3z',
  },
  viewEdit: { color: EDIT, path: pencil() },
  edit: { color: EDIT, path: pencil() },
  delete: {
    color: DELETE,
    path: 'M9 3h6l1 1.500h4.500v2h-17v-2H8zM5.2 8h13.600l-.9 11.200a2 2 0 0 1-2 1.800H8.100a2 2 0 0 1-2-1.800zM9.2 10.500v8h1.600v-8zM13.2 10.500v8h1.600v-8z',
  },
  deactivate: {
    color: DELETE,
    path: 'M12 2.500a9.5 9.5 0 1 0 0 19a9.5 9.5 0 1 0 0-19zM9 8v8h2V8zM13 8v8h2V8z',
  },
  reActivate: {
    color: OTHER,
    path: 'M12 3a9 9 0 1 0 9 9h-2.100a6.9 6.9 0 1 1-2-4.900L14.5 9.500H21V3l-2.6 2.600A9 9 0 0 0 12 3zM10 8.300v7.400l5.7-3.700z',
  },
  viewChecklist: {
    color: OTHER,
    path: 'M3 4h4v4H3zM3 10h4v4H3zM3 16h4v4H3zM9.5 5H21v2H9.500zM9.5 11H21v2H9.500zM9.5 17H21v2H9.500z',
  },
  onboardClient: {
    color: OTHER,
    path: 'M12 2l8.5 3.200v6c0 5.2-3.5 9-8.5 10.8-5-1.8-8.5-5.6-8.5-10.800v-6zM12 6.400a2.5 2.5 0 1 0 0 5a2.5 2.5 0 1 0 0-5zM7.4 16.500h9.200a4.7 4.7 0 0 0-9.2 0z',
  },
  print: {
    color: OTHER,
    path: 'M7 3h10v3.500H7zM5 8h14a2 2 0 0 1 2 2v7h-3.500v-4h-11v4H3v-7a2 2 0 0 1 2-2zM8 14.500h8V21H8z',
  },
  credentials: {
    color: OTHER,
    path: 'M6.8 10V8a5.2 5.2 0 0 1 10.4 0v2H18a1.6 1.6 0 0 1 1.6 1.600v7.800A1.6 1.6 0 0 1 18 21H6a1.6 1.6 0 0 1-1.6-1.600v-7.800A1.6 1.6 0 0 1 6 10zM8.9 10h6.200V8a3.1 3.1 0 0 0-6.2 0zM11 13.800v3.600h2v-3.600z',
  },
  contacts: {
    color: OTHER,
    path: 'M7.5 3H18a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H7.500a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM3 6.500h1.500v2H3zM3 11h1.500v2H3zM3 15.500h1.500v2H3zM12.7 7a2.4 2.4 0 1 0 0 4.800a2.4 2.4 0 1 0 0-4.800zM8.6 17h8.200a4.2 4.2 0 0 0-8.2 0z',
  },
  teamMembers: {
    color: OTHER,
    path: 'M9 4a3.7 3.7 0 1 0 0 7.400a3.7 3.7 0 1 0 0-7.400zM2 19.500a7 7 0 0 1 14 0zM14.8 4.200a3.7 3.7 0 0 1 0 7a5.6 5.6 0 0 0 0-7zM15.7 12.800a7 7 0 0 1 6.3 6.700h-4a8.8 8.8 0 0 0-2.3-6.700z',
  },
} as const;

/**
 * Has to remain a function declaration: the record above calls it while it is being built, and
 * declarations are hoisted, whereas a const at this place would not be initialised yet and the
 * module would throw on load.
 */
function pencil() {
  return 'M3.2 20.800l1.1-5.300L14.6 5.200l4.2 4.200L8.5 19.700zM16 3.800l.9-.9a1.9 1.9 0 0 1 2.7 0l1.5 1.500a1.9 1.9 0 0 1 0 2.700l-.9.9z';
}
