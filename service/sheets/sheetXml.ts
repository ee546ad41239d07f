const NAMED: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

/** What a text of XML says. */
export const decode = (xml: string) =>
  xml.replace(/&(#x?[\da-f]+|\w+);/gi, (whole, name: string) => {
    if (!name.startsWith('#')) return NAMED[name] ?? whole;
    return String.fromCodePoint(/^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1)));
  });

interface XmlElement {
  from: number;
  to: number;
  attributes: string;
  inner: string;
}

/** The elements of a name, one after another. Each letter is read once, however the text is broken off. */
export function* elementsOf(xml: string, name: string): Generator<XmlElement> {
  const [start, end] = [`<${name}`, `</${name}>`];
  for (let from = xml.indexOf(start); from >= 0;) {
    const inside = from + start.length;
    const close = xml.indexOf('>', inside);
    if (close < 0) return;
    let to = close + 1;
    if (/[\s/>]/.test(xml.charAt(inside))) {
      const isEmpty = xml.charAt(close - 1) === '/';
      const last = isEmpty ? to : xml.indexOf(end, to);
      if (last < 0) return;
      const inner = xml.slice(to, last);
      to = isEmpty ? to : last + end.length;
      yield { from, to, attributes: xml.slice(inside, close), inner };
    }
    from = xml.indexOf(start, to);
  }
}

/** No cell of a spreadsheet holds more; a small file could blow one up to any size. */
const LONGEST = 32_767;

/** Letters that XML can't hold are written as `_x000D_`. */
export function plain(text: string): string {
  if (text.length > 2 * LONGEST) throw new Error('no such text');
  return (
    text
      .replace(/_x([\da-f]{4})_/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
      .replace(/\r\n?/g, '\n')
      // What is copied from a web page brings blanks that look like others and match none.
      .replace(/\u00a0/g, ' ')
      .trim()
  );
}

/** A text may be cut into runs of different looks; phonetic hints are no part of it. */
export function textOf(xml: string) {
  let spoken = '';
  let at = 0;
  for (const { from, to } of elementsOf(xml, 'rPh')) {
    spoken += xml.slice(at, from);
    at = to;
  }
  const runs = Array.from(elementsOf(spoken + xml.slice(at), 't'), ({ inner }) => decode(inner));
  return plain(runs.join(''));
}

/** The value of an attribute; white space stands before each. */
export function attributeOf(attributes: string, name: string): string | undefined {
  const start = ` ${name}="`;
  const from = attributes.indexOf(start);
  if (from < 0) return undefined;
  return attributes.slice(from + start.length, attributes.indexOf('"', from + start.length));
}
