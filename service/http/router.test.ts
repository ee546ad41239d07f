/*
 * Checks `Router` with one set of overlapping paths, given in two orders.
 */
import { expect, it } from 'vitest';
import { get, put, Router } from './router';

const nothing = () => null;

it('finds the narrowest route whatever the order and letter case', () => {
  const paths = ['Bills/{code}', 'bills/{id}', 'BILLS/open', 'bills/{id}/lines', 'bills/{billId}/notes'];
  const cases = [
    ['bills/OPEN', 'BILLS/open'],
    ['Bills/7', 'bills/{id}'],
    ['bills/ab-7', 'Bills/{code}'],
    ['bills/7/Notes', 'bills/{billId}/notes'],
  ];
  for (const order of [paths, paths.toReversed()]) {
    // The PUT shares its path with a GET, which is no clash, as the method is part of a route's
    // shape.
    const router = new Router([
      ...order.map((path) => get(path, 'anyone', nothing)),
      put('bills/open', 'anyone', nothing),
    ]);
    expect(cases.map(([asked]) => router.find('GET', asked!)?.route.path)).toEqual(
      cases.map(([, path]) => path),
    );
  }
  // Both come to the shape `GET bills/{1}`, whatever the variable is called.
  expect(
    () => new Router([get('bills/{id}', 'anyone', nothing), get('Bills/{billId}', 'anyone', nothing)]),
  ).toThrow('Two routes');
});
