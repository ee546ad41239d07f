const DOUBLE_CLICK_MS = 1000;
let last = { fileName: '', size: 0, at: -DOUBLE_CLICK_MS };

/** Saves bytes as a download with the given name; once where a double-click asks for the same file twice. */
export function saveBlobAsFile(blob: Blob, fileName: string): void {
  const { size } = blob;
  const at = performance.now();
  const isSaved = fileName === last.fileName && size === last.size && at - last.at < DOUBLE_CLICK_MS;
  last = { fileName, size, at };
  if (isSaved) return;
  const address = URL.createObjectURL(blob);
  const link = document.createElement('a');
  link.href = address;
  link.download = fileName;
  document.body.append(link);
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(address), 10_000);
}
