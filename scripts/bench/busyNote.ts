import { cpus, loadavg } from 'node:os';

/** Stands beside figures that other programs may have made worse. */
export function busyNote(): string {
  const [load = 0] = loadavg();
  return load > cpus().length ? `OTHERS KEEP THIS MACHINE BUSY (load ${load.toFixed(0)})` : '';
}
