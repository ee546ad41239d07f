import { basename } from 'node:path';
import type { PageDownload } from '@/core/desktop/pageDownload';
import type { Protocol, Session } from './Protocol';

/** The engine says nothing when a connection breaks for good. */
const STANDSTILL_MS = 30_000;

/** Tells of the files that a page saves: the engine shows nothing of them in windows without its own toolbar. */
export async function watchDownloads(
  protocol: Protocol,
  session: Session,
  tell: (download: PageDownload) => void,
): Promise<void> {
  const running = new Map<string, { name: string; standstill: NodeJS.Timeout }>();
  session.on('Page.downloadWillBegin', ({ guid: id, suggestedFilename: name }) => {
    const standstill = setTimeout(() => tell({ id, name, state: 'failed' }), STANDSTILL_MS);
    running.set(id as string, { name, standstill });
    tell({ id, name, state: 'begun' });
  });
  protocol.on('Browser.downloadProgress', ({ guid: id, state, filePath, ...bytes }) => {
    const download = running.get(id as string);
    if (!download) return;
    if (state === 'inProgress') {
      // Once all of it is here, it may wait for its user to choose a folder.
      const isWhole = bytes.totalBytes > 0 && bytes.receivedBytes >= bytes.totalBytes;
      if (isWhole) clearTimeout(download.standstill);
      else download.standstill.refresh();
      return;
    }
    clearTimeout(download.standstill);
    running.delete(id as string);
    // A second file of the same name is given another one.
    const name = filePath ? basename(filePath as string) : download.name;
    tell({ id, name, state: state === 'completed' ? 'saved' : 'failed' });
  });
  await protocol.send('Browser.setDownloadBehavior', { behavior: 'default', eventsEnabled: true });
}
