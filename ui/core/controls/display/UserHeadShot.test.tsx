/*
 * Draws three names before and after the list of users is known, and compares initials and colour
 * together. Two spellings of one person must end up alike, while a name that the list lacks keeps
 * its own initials.
 */
import { act, render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { changeLookup } from '@/core/lookups/useLookup';
import { lookups } from '@/core/lookups/lookups';
import { UserHeadShot } from './UserHeadShot';

it('gives a person one face, whichever of their names the server sends', () => {
  const { container } = render(
    ['vikram', 'Vikram Shetty', 'someone'].map((name) => <UserHeadShot key={name} name={name} />),
  );
  const faces = () =>
    [...container.children].map((face) => `${face.textContent} ${face.getAttribute('style')}`);
  expect(faces()[0]).toContain('VI');
  // The heads are on screen already, so they must follow a lookup that changes later.
  act(() => changeLookup(lookups.users, () => [{ id: 1, userName: 'vikram', fullName: 'Vikram Shetty' }]));
  expect(faces()[0]).toBe(faces()[1]);
  expect(faces()[2]).toContain('SO');
});
