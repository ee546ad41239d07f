/** Stored addresses may stand inside another address, or be encoded whole. */
export function decodeSignatureUrl(address: string | null | undefined): string | undefined {
  if (!address) return undefined;
  const inner = address.indexOf('https://', 1);
  if (inner > 0) return address.slice(inner);
  try {
    const decoded = decodeURIComponent(address);
    return decoded.startsWith('http') ? decoded : address;
  } catch {
    return address;
  }
}
