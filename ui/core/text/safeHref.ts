const parse = (address: string | null | undefined): URL | undefined => {
  try {
    return new URL((address ?? '').trim());
  } catch {
    return undefined;
  }
};

/** The address when a link may carry it (web, mail, telephone), else nothing. */
export function safeHref(address: string | null | undefined): string | undefined {
  const url = parse(address);
  return url && ['http:', 'https:', 'mailto:', 'tel:'].includes(url.protocol) ? url.href : undefined;
}

/** The address when it leads to a web page or file; the only kind that is opened or shown in a frame. */
export function safeWebUrl(address: string | null | undefined): string | undefined {
  const url = parse(address);
  return url && ['http:', 'https:'].includes(url.protocol) ? url.href : undefined;
}

/** An address as people type it: without a scheme it means https. */
export function typedWebUrl(text: string | null | undefined): string | undefined {
  const typed = (text ?? '').trim();
  if (!typed || /\s/.test(typed)) return undefined;
  if (/^[a-z][a-z\d+.-]*:(?!\d)/i.test(typed)) return safeWebUrl(typed);
  return /^[^/]+\.[^/]+/.test(typed) ? safeWebUrl(`https://${typed}`) : undefined;
}
