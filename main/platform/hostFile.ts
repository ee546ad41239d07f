import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Reads a file under `main/`, which the host needs as it is: a script for a page, the icon. */
export const hostFile = (name: string): Buffer => readFileSync(join(import.meta.dirname, '..', name));
