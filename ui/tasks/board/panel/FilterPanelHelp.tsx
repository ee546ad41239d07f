/*
 * Draws a help button and the guide that it opens. Whether it is open is local state: the button
 * flips it, while Escape, a click outside and the close button end it. Most of the text is written
 * out here, but the toolbar section is built from `TOOLBAR_ITEMS` and so follows that list. The
 * box is in the page only while open and is placed relative to the button.
 */
import { CircleHelp, X } from 'lucide-react';
import { useRef, useState } from 'react';
import { standBeside } from '@/core/controls/standBeside';
import { useAnchored } from '@/core/hooks/useAnchored';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { HelpSection } from './HelpSection';
import { TOOLBAR_ITEMS } from './toolbarItems';
import './FilterPanelHelp.css';

/**
 * Pairs of a filter's name and its explanation. The name is also the React key, so it must not
 * repeat. The sentence above the rendered list says "Seven filters", so adding or removing a pair
 * means changing that text too.
 */
const FILTERS = [
  ['Project', 'show tasks from one project only.'],
  ['Status', 'filter by workflow status (New, In Progress, etc.).'],
  ['Client Group', 'narrow down by client category.'],
  ['Client', 'show tasks for a single client.'],
  ['Team', 'filter by the team assigned to the task.'],
  ['Assignee', 'show tasks assigned to one user.'],
  ['Period', 'pick a date range; tasks outside it are hidden.'],
];

/** Explains each control of the board's panel. */
export function FilterPanelHelp() {
  const [isOpen, setOpen] = useState(false);
  // Wraps both the button and the box. If only the box were watched, a press on the button while
  // open would count as outside: it could close the guide and then have the button's own flip open
  // it again.
  const area = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  // Null while the guide is closed, because the box is rendered only when `isOpen` is true.
  const box = useRef<HTMLDivElement>(null);
  // Sets the state instead of flipping it, so it does no harm when the guide is already closed, as
  // with Escape pressed on the closed button.
  const close = () => setOpen(false);
  useOnClickOutside(area, close, isOpen);
  // The refs are read inside the callback, not during the render: at that time a box that is just
  // being opened is not in the page yet.
  useAnchored(() => standBeside(box.current, button.current, { align: 'end', gap: 8, tallest: 560 }));
  return (
    <div
      ref={area}
      className="board-help"
      onKeyDown={({ key }) => {
        // The handler sits on the wrapper, so the key is caught by bubbling from the button as
        // well as from whatever has the focus in the box. The body of the guide takes part in the
        // tab order, which lets it be scrolled by keyboard.
        if (key === 'Escape') close();
      }}
    >
      <button
        ref={button}
        type="button"
        className={isOpen ? 'icon-button board-help-button is-open' : 'icon-button board-help-button'}
        title="Help — what does each control do?"
        aria-label="Help — what does each control do?"
        aria-expanded={isOpen}
        onClick={() => setOpen((open) => !open)}
      >
        <CircleHelp size={17} aria-hidden />
      </button>
      {isOpen && (
        <div ref={box} className="board-help-box" role="dialog" aria-label="Filter panel guide">
          <header>
            <h3>Filter panel guide</h3>
            <button type="button" className="icon-button" aria-label="Close" onClick={close}>
              <X size={16} aria-hidden />
            </button>
          </header>
          <div className="board-help-body" tabIndex={0}>
            <HelpSection title="Search">
              Type any keyword to instantly filter tasks by title or description.
            </HelpSection>
            <HelpSection title="Group By">
              Controls how tasks are grouped on the board — by <b>Project</b>, <b>Client</b>, <b>Team</b>,{' '}
              <b>Assignee</b>, <b>Status</b>, or <b>Parent Task</b>.
            </HelpSection>
            <HelpSection title="Filter row" chip="FILTER">
              Seven filters that can be combined freely:
              <ul>
                {FILTERS.map(([name, text]) => (
                  <li key={name}>
                    <b>{name}</b> — {text}
                  </li>
                ))}
              </ul>
              An active filter shows a blue dot. Use <b>Clear all</b> to reset all at once.
            </HelpSection>
            <HelpSection title="Toolbar icons">
              {TOOLBAR_ITEMS.map(({ Icon, name, description }) => (
                <p key={name} className="board-help-icon">
                  <Icon size={16} aria-hidden />
                  <span>
                    <b>{name}</b> — {description}
                  </span>
                </p>
              ))}
            </HelpSection>
            <HelpSection title="Export as CSV">
              Downloads the currently visible (filtered) task list as a CSV file, grouped the same way as the
              board.
            </HelpSection>
            <HelpSection title="Create task">Opens the task creation panel to add a new task.</HelpSection>
            <HelpSection title="Summary bar">
              Shows how many tasks match the current filters out of the total. <b>Due Today</b> and{' '}
              <b>Overdue</b> are clickable quick-filters. Active filter chips appear here as a summary of what
              is applied.
            </HelpSection>
          </div>
        </div>
      )}
    </div>
  );
}
