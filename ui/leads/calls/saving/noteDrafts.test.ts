/*
 * Checks that a sent note is removed from an open hook, while text typed after sending stays.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import { dropSentNote, useNoteDraft } from './noteDrafts';

beforeEach(() => localStorage.clear());

it('drops a sent note wherever the lead is open by then, but not what was written since', () => {
  const { result: opened } = renderHook(() => useNoteDraft(5));
  act(() => opened.current[1]('Wants a quote'));
  act(() => dropSentNote(5, 'Wants a quote'));
  expect(opened.current[0]).toBe('');

  act(() => opened.current[1]('Wants a quote by Monday'));
  act(() => dropSentNote(5, 'Wants a quote'));
  expect(opened.current[0]).toBe('Wants a quote by Monday');
  // A newly mounted hook starts from storage, so this proves the later text was kept there and not
  // only shown.
  expect(renderHook(() => useNoteDraft(5)).result.current[0]).toBe('Wants a quote by Monday');
});
