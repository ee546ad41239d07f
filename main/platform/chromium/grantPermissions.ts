import type { Protocol } from './Protocol';

/** What lets a page speak to programs on the user's computer. Names differ between versions of the engine. */
export const LOCAL_PROGRAMS = ['local-network-access', 'local-network', 'loopback-network'];

/** A name that the engine doesn't know has nothing to grant. */
export async function grantPermissions(protocol: Protocol, names: string[], origin: string): Promise<void> {
  await Promise.allSettled(
    names.map((name) =>
      protocol.send('Browser.setPermission', { permission: { name }, setting: 'granted', origin }),
    ),
  );
}
