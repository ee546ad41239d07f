/*
 * Checks the catalogue set-up on i18next's shared instance, which is started once before all tests
 * and put back to English after each. The look-up tests read texts straight from that instance,
 * while the drawing tests hand it to React through a provider. The tests of the starting language
 * make an instance of their own each time, because the set-up returns an already initialised one
 * at once and would detect nothing.
 */
import type { ReactNode } from 'react';
import { act, render, screen } from '@testing-library/react';
import i18next, { createInstance } from 'i18next';
import { I18nextProvider, useTranslation } from 'react-i18next';
import { afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import { RichCatalogueText } from '@/core/text/RichCatalogueText';
import { setUpTranslation } from './translation';

const Translated = ({ children }: { children: ReactNode }) => (
  <I18nextProvider i18n={i18next}>{children}</I18nextProvider>
);

beforeAll(async () => void (await setUpTranslation()));
// Only the language is put back. Texts added with addResource stay in the shared instance for the
// tests that follow.
afterEach(async () => void (await i18next.changeLanguage('en')));

describe('looking up a text', () => {
  it('inserts values unchanged, whatever they look like', () => {
    // Values such as "$t(" and "{{client}}" are i18next's own syntax, so they would be resolved or
    // changed if a value were read as a text again.
    for (const client of ['A & B <b>', '$t(common.save)', 'x: $t(', '{{client}}', "O'Neil / Sons"])
      expect(i18next.t('gstPortal.launchTitle', { client })).toBe(`Choose a portal to open for ${client}`);
  });

  it('keeps direction marks in a value from turning the words around it', () => {
    // U+202E turns the reading direction of what follows, so such a value is expected between
    // U+2068 and U+2069, which confine its effect. The plain values above get no such marks.
    const client = '\u202Eevil';
    expect(i18next.t('gstPortal.launchTitle', { client })).toBe(
      `Choose a portal to open for \u2068${client}\u2069`,
    );
  });

  it('leaves a placeholder without a value as written', () => {
    expect(i18next.t('gstPortal.launchTitle')).toBe('Choose a portal to open for {{client}}');
    // A value passed as undefined counts as missing: "{{from}}" stays with its braces while "to"
    // is still filled in.
    expect(i18next.t('statusConstraint.transition', { from: undefined, to: 'Done' })).toBe('{{from}} → Done');
  });

  it('treats a count as an ordinary value', () => {
    // i18next treats count specially and looks for plural forms of the key first. 1 and 5 must
    // nevertheless end at the same text.
    expect([1, 5].map((count) => i18next.t('taskList.moreTags', { count }))).toEqual(['+1 more', '+5 more']);
  });

  it('falls back to English, the default text and the key', async () => {
    await i18next.changeLanguage('hi');
    // Added by hand, so the next expectation holds whatever the loaded Hindi texts contain.
    i18next.addResource('hi', 'translation', 'common.save', 'सहेजें');
    expect(i18next.t('common.save')).toBe('सहेजें');
    // The English text "Tags" wins over the default "Labels". A default is used only where English
    // has no text either, as for the saved count below, and the bare key comes last.
    expect(i18next.t('leads.tags', 'Labels')).toBe('Tags');
    expect(i18next.t('credentials.savedCount', '{{count}} saved', { count: 3 })).toBe('3 saved');
    expect(i18next.t('checklist.edit')).toBe('checklist.edit');
  });
});

describe('the language', () => {
  // Starts a fresh instance as a browser would, with one stored choice or none and the given
  // preferred languages. Storage is cleared first, since the detector also writes the language it
  // finds there.
  const startWith = (stored: string | null, preferred: string[]) => {
    localStorage.clear();
    if (stored) localStorage.setItem('i18nextLng', stored);
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue(preferred);
    return setUpTranslation(createInstance());
  };
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['a choice made earlier', 'ta', ['hi-IN'], 'ta'],
    ["the computer's language with its region", null, ['ta-IN', 'en-US'], 'ta'],
    ['English for a language without texts', null, ['fr-FR'], 'en'],
  ])('starts with %s', async (_name, stored, preferred, expected) => {
    expect((await startWith(stored, preferred)).language).toBe(expected);
  });

  it('is remembered and redraws the screen at once', async () => {
    i18next.addResource('ta', 'translation', 'menu.tasks', 'பணிகள்');
    const Title = () => <h1>{useTranslation().t('menu.tasks')}</h1>;
    render(<Title />, { wrapper: Translated });
    expect(screen.getByRole('heading')).toHaveTextContent('Tasks');
    await act(async () => void (await i18next.changeLanguage('ta')));
    expect(screen.getByRole('heading')).toHaveTextContent('பணிகள்');
    // The stored value is read before startWith clears the storage, so this proves that the change
    // to Tamil was saved and that it beats the preferred English.
    expect((await startWith(localStorage.getItem('i18nextLng'), ['en'])).language).toBe('ta');
  });
});

it('draws tagged stretches as the given elements', () => {
  render(
    <RichCatalogueText textKey="login.agreeTerms" elements={{ terms: <a href="#/terms-conditions" /> }} />,
    { wrapper: Translated },
  );
  expect(screen.getByRole('link', { name: 'Terms and Conditions' })).toHaveAttribute(
    'href',
    '#/terms-conditions',
  );
  // The words around the tag must survive as well, not just the link.
  expect(document.body).toHaveTextContent('you agree to the Terms and Conditions, including');
});
