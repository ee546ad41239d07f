import type { Protocol } from './Protocol';

/** What lets a page speak to programs on the user's computer. Names differ between versions of the engine. */
export const LOCAL_PROGRAMS = ['local-network-access', 'local-network', 'loopback-network'];

/** A name that the engine doesn't know has nothing to set. */
export async function setPermissions(
  protocol: Protocol,
  names: string[],
  origin: string,
  setting: 'granted' | 'denied',
): Promise<void> {
  await Promise.allSettled(
    names.map((name) => protocol.send('Browser.setPermission', { permission: { name }, setting, origin })),
  );
}
