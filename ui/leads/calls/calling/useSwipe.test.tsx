/*
 * Checks the swipe hook through a small card that passes its handlers to a real element. The
 * gestures are made of single pointer events, and one shared mock collects the directions
 * reported, so it is cleared before each test and between the parts of the first.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { COMMIT_DISTANCE, DECIDE_DISTANCE, MAX_OFFSET, useSwipe } from './useSwipe';

const swiped = vi.fn();
function Card({ disabled = false }) {
  const { handlers, offset } = useSwipe({
    onSwipeLeft: () => swiped('left'),
    onSwipeRight: () => swiped('right'),
    disabled,
  });
  return (
    <div data-testid="card" data-offset={offset} {...handlers}>
      <button>Call</button>
    </div>
  );
}

const card = () => screen.getByTestId('card');
/** jsdom knows no pointer events: a mouse event carries what the handlers read. */
function point(type: string, x: number, y = 0, target: Element = card(), pointerId = 1) {
  const event = new MouseEvent(type, { bubbles: true, clientX: x, clientY: y });
  fireEvent(target, Object.assign(event, { pointerId, isPrimary: pointerId === 1 }));
}
/**
 * Presses at 0, 0, moves through the points and releases at the last one, so each point is also
 * the distance from the press.
 */
const drag = (...points: [number, number?][]) => {
  point('pointerdown', 0);
  points.forEach(([x, y]) => point('pointermove', x, y));
  point('pointerup', ...(points.at(-1) ?? [0]));
};

beforeEach(() => swiped.mockClear());

it('tells a swipe from a scroll, a click and a change of mind', () => {
  render(<Card />);
  drag([-COMMIT_DISTANCE]);
  drag([COMMIT_DISTANCE + 5]);
  expect(swiped.mock.calls.flat()).toEqual(['left', 'right']);
  swiped.mockClear();
  // 7 pixels are too few to decide on a direction; 79 are a sideways move, but one short of a
  // swipe. With 10 across and 30 down the gesture is given up as a scroll, and the 160 that follow
  // no longer revive it.
  drag([DECIDE_DISTANCE - 1]);
  drag([COMMIT_DISTANCE - 1]);
  drag([10, 30], [COMMIT_DISTANCE * 2, 30]);
  // On a button.
  point('pointerdown', 0, 0, screen.getByRole('button'));
  point('pointermove', 200);
  point('pointerup', 200);
  // A second finger ends it.
  point('pointerdown', 0);
  point('pointermove', 200);
  // Of 200 pixels the 120 beyond 80 count for 0.35 each: 80 + 42 = 122. At 900 it would be 367, so
  // the limit of 140 holds.
  expect(card().dataset.offset).toBe(String(COMMIT_DISTANCE + (200 - COMMIT_DISTANCE) * 0.35));
  point('pointermove', 900);
  expect(card().dataset.offset).toBe(String(MAX_OFFSET));
  // The release of the second pointer resets the gesture, so the first one's release finds none to
  // report.
  point('pointerup', 900, 0, card(), 2);
  point('pointerup', 900);
  expect(card().dataset.offset).toBe('0');
  expect(swiped).not.toHaveBeenCalled();
});

it('leaves no text marked, which the next press would drag instead', () => {
  render(<Card />);
  point('pointerdown', 0);
  getSelection()!.selectAllChildren(card());
  // 40 pixels suffice to make the move a sideways one, which is when the marking is removed.
  point('pointermove', COMMIT_DISTANCE / 2);
  expect(getSelection()!.rangeCount).toBe(0);
});

it('does nothing while an outcome is saved', () => {
  render(<Card disabled />);
  drag([-200]);
  expect(swiped).not.toHaveBeenCalled();
});
