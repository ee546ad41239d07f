/*
 * Checks the search for text keys on small made-up sources, then holds the real screens against
 * the English catalogue.
 */
import { expect, it } from 'vitest';
import { en } from '../ui/catalogue/en';
import { listTexts } from '../ui/catalogue/compareCatalogues';
import { findBareKeys, findUnusedKeys, readScreens } from './textUse';

it('finds keys named in full, in tables and by family', () => {
  const source =
    "t('a.one'); const title = { key: \"a.two\" }; t(`b.${state}.x`); serverTextKey('c.of_', word);";
  // The family `b.${state}.x` covers `b.new.x` but not `b.new.y`, and `c.of_` needs something
  // after it, so `c.of` stays unused.
  expect(
    findUnusedKeys([source], ['a.one', 'a.two', 'a.three', 'b.new.x', 'b.new.y', 'c.of_paid', 'c.of']),
  ).toEqual(['a.three', 'b.new.y', 'c.of']);
  const table = "const product = { texts: 'd' };";
  const screen = "t(`${product.texts}.one`); t(`${texts}.${isNew ? 'two' : 'three'}`); t(`${other}.four`);";
  expect(findUnusedKeys([table, screen], ['d.one', 'd.two', 'e.one'])).toEqual(['e.one']);
});

it('no screen shows a bare key', () => {
  const source =
    "t('a.one'); t('x.one'); t('x.two', { count: 1 }); t('x.three', 'Three'); t('x.four', { defaultValue: '4' })";
  // `x.three` and `x.four` bring a default text, so neither would show as a bare key.
  expect(findBareKeys([source], new Set(['a.one']))).toEqual(['x.one', 'x.two']);
  expect(findBareKeys(readScreens('ui'), listTexts(en))).toEqual([]);
});
