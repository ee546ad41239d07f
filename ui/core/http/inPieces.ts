import axios, { AxiosError, isAxiosError, type AxiosRequestConfig } from 'axios';
import { nullsAsMissing } from './emptyFields';

/** Between two rows of a list: inside a text the quotation mark would stand behind a backslash. */
const BETWEEN_ROWS = '},{"';
/** What stands before the list in an envelope such as `{"totalCount":9,"items":[…]}`. */
const ENVELOPE = /^\{(?:"\w+":[^"[\]{}]*,)*"(\w+)":(?=\[)/;
/** A first screenful comes soon; later pieces take about two frames each. */
const FIRST_PIECE = 50_000;
const PIECE = 1_000_000;
/** What has already arrived would otherwise be read in one go, with the window standing still. */
const letWindowDraw = () => new Promise((done) => setTimeout(done));

/**
 * Reads a long list while it still arrives, and never holds the window for long.
 * Gives the rows, in their envelope if they came in one, or the text as it is when it holds no list of records.
 */
export async function readInPieces(
  body: ReadableStream<Uint8Array>,
  onFirst?: (rows: unknown[]) => void,
): Promise<unknown> {
  const decoder = new TextDecoder();
  const reader = body.getReader();
  const rows: unknown[] = [];
  let text = '';
  let envelope = '';
  let field = '';
  let enough = FIRST_PIECE;
  const add = (list: string) => {
    for (const row of nullsAsMissing(JSON.parse(list) as unknown[])) rows.push(row);
  };
  for (;;) {
    const { done, value } = await reader.read();
    text += decoder.decode(value, { stream: !done });
    if (done) break;
    if (text.length < enough) continue;
    if (!rows.length && !envelope) {
      [envelope, field] = ENVELOPE.exec(text) ?? ['', ''];
      text = text.slice(envelope.length);
    }
    const end = text.lastIndexOf(BETWEEN_ROWS) + 1;
    try {
      const isFirst = !rows.length;
      add(`${text.slice(0, end)}]`);
      text = `[${text.slice(end + 1)}`;
      enough = PIECE;
      if (isFirst) onFirst?.([...rows]);
    } catch {
      // The place found lies inside a row, or this is no list: a longer piece has others.
      enough = text.length * 2;
    }
    await letWindowDraw();
  }
  if (!rows.length) return envelope + text;
  if (!envelope) {
    add(text);
    return rows;
  }
  const last = nullsAsMissing(JSON.parse(envelope + text) as Record<string, unknown[]>);
  return { ...last, [field]: rows.concat(last[field]) };
}

const reach = axios.getAdapter('fetch');

/** For the request of a list that may be tens of megabytes long; `onFirst` is told its first rows if it is. */
export const inPieces = <T>(onFirst?: (rows: T[]) => void): AxiosRequestConfig => ({
  adapter: async (config) => {
    try {
      const reply = await reach({ ...config, responseType: 'stream' });
      const body = reply.data as ReadableStream<Uint8Array>;
      return { ...reply, data: await readInPieces(body, onFirst as (rows: unknown[]) => void) };
    } catch (error) {
      if (!isAxiosError(error)) throw AxiosError.from(error as Error, AxiosError.ERR_NETWORK, config);
      if (error.response) error.response.data = await new Response(error.response.data as BodyInit).text();
      throw error;
    }
  },
});
