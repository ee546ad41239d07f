/**
 * Holds one table that gives each kind of row action a colour and the path data of its drawing, as
 * plain strings that whoever draws them puts into an SVG. Three colours serve all entries, and the
 * two editing entries share one drawing through a function. `CallIcon` takes only the path of
 * `call` from here and fills it with the text colour, so a change to that path alters both places.
 */
const EDIT = '#4535C1';
/**
 * Also the colour of `deactivate`, so a change here reaches both entries.
 */
const DELETE = '#dc3545';
/**
 * A CSS variable, resolved only where a style uses it; unlike the two fixed colours it follows the
 * stylesheet.
 */
const OTHER = 'var(--colour-primary)';

/** Drawing and colour of each kind of row action, for `ActionLegend`; drawn in a box of 24 by 24, holes by even-odd. */
export const legendIcons = {
  call: {
    color: OTHER,
    path: 'M4.6 3h3.7a1 1 0 0 1 .95.68l1.4 4.2a1 1 0 0 1-.35 1.1L8.5 10.4a14 14 0 0 0 5.1 5.1l1.42-1.8a1 1 0 0 1 1.1-.35l4.2 1.4a1 1 0 0 1 .68.95v3.7A1.6 1.6 0 0 1 19.4 21C10.3 21 3 13.7 3 4.6A1.6 1.6 0 0 1 4.6 3z',
  },
  viewEdit: { color: EDIT, path: pencil() },
  edit: { color: EDIT, path: pencil() },
  delete: {
    color: DELETE,
    path: 'M9 3h6l1 1.5h4.5v2h-17v-2H8zM5.2 8h13.6l-.9 11.2a2 2 0 0 1-2 1.8H8.1a2 2 0 0 1-2-1.8zM9.2 10.5v8h1.6v-8zM13.2 10.5v8h1.6v-8z',
  },
  deactivate: {
    color: DELETE,
    path: 'M12 2.5a9.5 9.5 0 1 0 0 19a9.5 9.5 0 1 0 0-19zM9 8v8h2V8zM13 8v8h2V8z',
  },
  reActivate: {
    color: OTHER,
    path: 'M12 3a9 9 0 1 0 9 9h-2.1a6.9 6.9 0 1 1-2-4.9L14.5 9.5H21V3l-2.6 2.6A9 9 0 0 0 12 3zM10 8.3v7.4l5.7-3.7z',
  },
  viewChecklist: {
    color: OTHER,
    path: 'M3 4h4v4H3zM3 10h4v4H3zM3 16h4v4H3zM9.5 5H21v2H9.5zM9.5 11H21v2H9.5zM9.5 17H21v2H9.5z',
  },
  onboardClient: {
    color: OTHER,
    path: 'M12 2l8.5 3.2v6c0 5.2-3.5 9-8.5 10.8-5-1.8-8.5-5.6-8.5-10.8v-6zM12 6.4a2.5 2.5 0 1 0 0 5a2.5 2.5 0 1 0 0-5zM7.4 16.5h9.2a4.7 4.7 0 0 0-9.2 0z',
  },
  print: {
    color: OTHER,
    path: 'M7 3h10v3.5H7zM5 8h14a2 2 0 0 1 2 2v7h-3.5v-4h-11v4H3v-7a2 2 0 0 1 2-2zM8 14.5h8V21H8z',
  },
  credentials: {
    color: OTHER,
    path: 'M6.8 10V8a5.2 5.2 0 0 1 10.4 0v2H18a1.6 1.6 0 0 1 1.6 1.6v7.8A1.6 1.6 0 0 1 18 21H6a1.6 1.6 0 0 1-1.6-1.6v-7.8A1.6 1.6 0 0 1 6 10zM8.9 10h6.2V8a3.1 3.1 0 0 0-6.2 0zM11 13.8v3.6h2v-3.6z',
  },
  contacts: {
    color: OTHER,
    path: 'M7.5 3H18a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H7.5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM3 6.5h1.5v2H3zM3 11h1.5v2H3zM3 15.5h1.5v2H3zM12.7 7a2.4 2.4 0 1 0 0 4.8a2.4 2.4 0 1 0 0-4.8zM8.6 17h8.2a4.2 4.2 0 0 0-8.2 0z',
  },
  dashboard: {
    color: OTHER,
    path: 'M3 3h2v16h16v2H3zM7.5 11h3v6h-3zM12.5 5h3v12h-3zM17.5 8.5h3V17h-3z',
  },
  view: {
    color: EDIT,
    path: 'M12 5C6.6 5 2.6 9.3 1.5 12c1.1 2.7 5.1 7 10.5 7s9.4-4.3 10.5-7C21.4 9.3 17.4 5 12 5zM12 7.5a4.5 4.5 0 1 1 0 9a4.5 4.5 0 1 1 0-9zM12 9.7a2.3 2.3 0 1 0 0 4.6a2.3 2.3 0 1 0 0-4.6z',
  },
  teamMembers: {
    color: OTHER,
    path: 'M9 4a3.7 3.7 0 1 0 0 7.4a3.7 3.7 0 1 0 0-7.4zM2 19.5a7 7 0 0 1 14 0zM14.8 4.2a3.7 3.7 0 0 1 0 7a5.6 5.6 0 0 0 0-7zM15.7 12.8a7 7 0 0 1 6.3 6.7h-4a8.8 8.8 0 0 0-2.3-6.7z',
  },
} as const;

/**
 * Called while the table above is being built, which works because a function declaration is
 * hoisted; a `const` arrow function in this place would throw when the module loads.
 */
function pencil() {
  // Two closed shapes: the shaft with its point at the lower left, and the cap beyond a narrow
  // gap. Both edges of the gap run 4.2 right and 4.2 down, so they stay parallel only if changed
  // together.
  return 'M3.2 20.8l1.1-5.3L14.6 5.2l4.2 4.2L8.5 19.7zM16 3.8l.9-.9a1.9 1.9 0 0 1 2.7 0l1.5 1.5a1.9 1.9 0 0 1 0 2.7l-.9.9z';
}
