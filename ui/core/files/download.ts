import { listErrorMessages } from '../http/showErrorMessages';

/** The name that the server gave a download, if any. */
export function fileNameFromDisposition(disposition: string | null | undefined): string | undefined {
  if (!disposition) return undefined;
  const extended = /filename\*\s*=\s*UTF-8''([^;]*)/i.exec(disposition)?.[1]?.trim();
  if (extended) return decodeURIComponent(extended);
  return /filename="?([^";]*)"?/i.exec(disposition)?.[1]?.trim() || undefined;
}

/** Nothing when the blob is the file; otherwise why the download was refused, possibly empty. */
export async function errorMessageFromBlob(blob: Blob | null | undefined): Promise<string | undefined> {
  if (!blob?.type.toLowerCase().includes('application/json')) return undefined;
  try {
    const body = JSON.parse(await blob.text());
    if (body?.success !== false) return undefined;
    return listErrorMessages(body.errorMessage).join(' ') || body.message || '';
  } catch {
    return '';
  }
}
