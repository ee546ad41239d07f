/*
 * Draws the tabs inside a memory router and a hand-made access context, then checks which tabs
 * appear, what the address says and what survives a redraw. The helper show builds that frame and
 * returns the router, through which the tests read the address and go back in the history.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState, type ReactNode } from 'react';
import { createMemoryRouter, RouterProvider } from 'react-router';
import { expect, it, vi } from 'vitest';
import { AccessControlledTabs } from './AccessControlledTabs';
import type { AccessCheck } from './canAccess';
import { AccessContext } from './useAccess';

/**
 * The input keeps its text in the page alone, so the text is lost as soon as the component is
 * mounted anew. That makes it a probe for unwanted remounting.
 */
const Draft = () => <input aria-label="Draft" />;
const tabs = [
  { key: 'hidden', title: 'Hidden', component: () => <p>secret</p>, feature: 'Teams' },
  { key: 'sheet', title: 'Sheet', component: Draft, feature: 'Task' },
  { key: 'flagged', title: 'Flagged', component: Draft, featureFlag: 'TimsheetMenu' as const },
  { key: 'list', title: 'List', component: () => <p>the list</p>, feature: 'Task' },
];
const inAddress = { urlParam: 'tab', urlBase: '/board' };

/**
 * The router starts at the last entry, so by default the user stands on the refused tab with "/"
 * behind it. The permission answer looks at the feature alone and ignores verbs.
 */
function show(content: ReactNode, entries = ['/', '/board?tab=hidden&from=mail'], allowed = ['Task']) {
  const can = ({ feature }: AccessCheck) => allowed.includes(feature ?? '');
  // A new context value at each drawing, as after a reload of the permission list.
  function Page() {
    const [, draw] = useState(0);
    const access = { user: [], settled: true, fetchFeaturesAndPermissions: async () => undefined, can };
    return (
      <AccessContext value={access}>
        {content}
        <button onClick={() => draw((n) => n + 1)}>Draw again</button>
      </AccessContext>
    );
  }
  const router = createMemoryRouter([{ path: '*', Component: Page }], { initialEntries: entries });
  render(<RouterProvider router={router} />);
  return router;
}

const addressOf = ({ state }: ReturnType<typeof show>) => state.location.pathname + state.location.search;

it('opens the first tab the user may see, puts it into the address and keeps what is typed there', async () => {
  const onTabChange = vi.fn();
  const router = show(
    <AccessControlledTabs tabs={tabs} {...inAddress} tourId="board" onTabChange={onTabChange} />,
  );
  expect(screen.queryByText('Hidden')).not.toBeInTheDocument();
  expect(addressOf(router)).toBe('/board?tab=sheet');
  // The number counts the tabs left after the feature flag filter, refused ones included: hidden
  // is 0, sheet 1 and list 2, as the flagged tab is gone.
  expect(screen.getByText('List').closest('li')).toHaveAttribute('data-tour', 'board-tab-2');

  await userEvent.type(screen.getByLabelText('Draft'), 'half a note');
  await userEvent.click(screen.getByText('Draw again'));
  expect(screen.getByLabelText('Draft')).toHaveValue('half a note');
  // Neither the corrected address nor the redraw counts as a change of tab; only the click below
  // does.
  expect(onTabChange).not.toHaveBeenCalled();

  await userEvent.click(screen.getByText('List'));
  expect(screen.getByText('the list')).toBeVisible();
  expect(onTabChange).toHaveBeenCalledWith(tabs[3]);
  // Going back reaches the sheet again, so a chosen tab adds a history entry where a correction
  // replaces one.
  await router.navigate(-1);
  expect(await screen.findByLabelText('Draft')).toBeVisible();
  // The correction took the place of the refused address in the history.
  await router.navigate(-1);
  expect(router.state.location.search).not.toContain('hidden');
});

it('leaves the address alone while no tab may be seen', () => {
  // With no feature allowed there is no tab to correct the address to, so it must stay as it was.
  const router = show(<AccessControlledTabs tabs={tabs} {...inAddress} />, ['/board?tab=list'], []);
  expect(screen.queryByText('the list')).not.toBeInTheDocument();
  expect(addressOf(router)).toBe('/board?tab=list');
});

it('shows nothing for a refused key that the page itself names', () => {
  show(<AccessControlledTabs tabs={tabs} activeTabKey="hidden" hideTabStrip />);
  expect(screen.queryByText('secret')).not.toBeInTheDocument();
  // The first permitted tab must not step in either: a key named by the page is not replaced by
  // another.
  expect(screen.queryByLabelText('Draft')).not.toBeInTheDocument();
});
