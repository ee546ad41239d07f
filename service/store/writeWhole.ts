import { open, rename, rm } from 'node:fs/promises';

/** Writes beside the file and then takes its place, so that a crash leaves either the old or the new one. */
export async function writeWhole(path: string, content: string | Buffer) {
  const beside = `${path}.${process.pid}.new`;
  try {
    const file = await open(beside, 'w', 0o600);
    try {
      await file.writeFile(content);
      await file.sync();
    } finally {
      await file.close();
    }
    await rename(beside, path);
  } catch (failure) {
    await rm(beside, { force: true });
    throw failure;
  }
}
