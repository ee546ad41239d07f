/*
 * These tests draw access-gated widgets under a hand-made access context and look at what reaches
 * the page. The first checks which props are passed on, the second whether text typed inside a
 * gate survives a redraw. Both use the same `can`, which refuses the verb Delete and an explicit
 * `hasLegacyPermission` of false.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { AccessInlineSpan, AccessTabPanel } from './accessElements';
import type { AccessCheck } from './canAccess';
import { AccessContext } from './useAccess';
import { withAccessOrFallback } from './withAccess';

const access = {
  user: [],
  settled: true,
  fetchFeaturesAndPermissions: async () => undefined,
  // An undefined `hasLegacyPermission` passes, so `Gated`, which asks about Delete alone, is
  // refused for its verb.
  can: ({ permissions, hasLegacyPermission }: AccessCheck) =>
    hasLegacyPermission !== false && !permissions?.includes('Delete'),
};

/**
 * Prints the names of its props, so the text "id" proves that `user`, `can` and
 * `fetchFeaturesAndPermissions` were not handed to the fallback.
 */
const Names = (props: object) => <p>{Object.keys(props).sort().join()}</p>;
const Gated = withAccessOrFallback<{ id: string }>(Names, Names, { permissions: ['Delete'] });

it('gives a fallback its caller’s inputs only, and elements none of the access fields', () => {
  render(
    <AccessContext value={access}>
      <Gated id="pill" />
      <AccessInlineSpan featureCode="Task" permission={['Edit']} title="seen" />
      <AccessInlineSpan hasLegacyPermission={false} title="refused" />
    </AccessContext>,
  );
  expect(screen.getByText('id')).toBeInTheDocument();
  expect(screen.getByTitle('seen').getAttributeNames()).toEqual(['title']);
  expect(screen.queryByTitle('refused')).not.toBeInTheDocument();
});

it('keeps what a gated widget holds until the question changes in value', async () => {
  // Each call builds a new context object and a new list of verbs, so a gate that compared them by
  // reference would lose the draft.
  const panel = (verb: string) => (
    <AccessContext value={{ ...access }}>
      <AccessTabPanel featureCode="Task" permission={[verb]}>
        <input />
      </AccessTabPanel>
    </AccessContext>
  );
  const { rerender } = render(panel('View'));
  await userEvent.type(screen.getByRole('textbox'), 'draft');
  rerender(panel('View'));
  expect(screen.getByRole('textbox')).toHaveValue('draft');
  // Another verb gives the widget another key, so React mounts a new, empty input.
  rerender(panel('Edit'));
  expect(screen.getByRole('textbox')).toHaveValue('');
});
