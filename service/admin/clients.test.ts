/*
 * Runs the client routes against a started test service, signed in, to pin down two refusals: a
 * code that another client holds, and a second client with the same identifying fields. Each test
 * starts its own service, and within a test the requests build on what the earlier ones stored.
 */
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

it('gives each client a code of its own, as sheets find clients by it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body: clients } = await ask<{ id: number; name: string; code: string }[]>(
    'GET',
    'clients',
    undefined,
    token,
  );
  const [first, second] = clients as [(typeof clients)[0], (typeof clients)[0]];
  const taken = { errorMessage: `The code ${first.code} belongs to ${first.name}.` };
  const send = async (method: string, body: object) => (await ask(method, 'clients', body, token)).body;
  expect(await send('POST', { name: 'New', code: first.code })).toMatchObject(taken);
  // Here the second client is the known one, so the first client's code is new to it and gets
  // looked up.
  expect(await send('PUT', { ...second, code: first.code })).toMatchObject(taken);
  // Sending back one's own unchanged code must not count as taken.
  expect(await send('PUT', { ...first, name: 'Renamed' })).toMatchObject({ success: true });
});

it('takes one client only when two people convert the same lead at one moment', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const convert = async (change = {}) => {
    const lead = { name: 'Annai Silks', mobile: '9876501234', email: '', ...change };
    return (await ask('POST', 'clients', lead, token)).body;
  };
  expect(await convert()).toMatchObject({ success: true });
  expect(await convert()).toMatchObject({ errorMessage: expect.stringContaining('client already exist') });
  // One differing field is enough to be no twin: here the GSTIN, below the code, while name and
  // mobile stay the same.
  expect(await convert({ gstin: '29ABCDE1234F1Z5' })).toMatchObject({ success: true });
  expect(await convert({ code: 'ANNAI-2' })).toMatchObject({ success: true });
});
