import DOMPurify, { type Config } from 'dompurify';

const SAFE_ADDRESS = /^(?:https?|mailto|tel):/i;

const FORMATTING =
  'a b blockquote br code del div em h1 h2 h3 h4 h5 h6 hr i li ol p pre s span strike strong sub sup u ul';

/** Comments and messages: plain formatting and links. A picture would tell its server who reads it. */
const STRICT: Config = {
  ALLOWED_TAGS: FORMATTING.split(' '),
  ALLOWED_ATTR: ['href', 'title'],
  ALLOWED_URI_REGEXP: SAFE_ADDRESS,
  ALLOW_DATA_ATTR: false,
};

/** Stored texts in the editor keep tables, colours and pictures: only what can act is dropped. */
const STORED: Config = {
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'audio', 'video', 'svg', 'math'],
  ADD_ATTR: ['target'],
  ALLOW_DATA_ATTR: false,
  SANITIZE_NAMED_PROPS: true,
};

export const sanitizeComment = (html: string | null | undefined): string =>
  DOMPurify.sanitize(html ?? '', STRICT);
export const sanitizeStored = (html: string | null | undefined): string =>
  DOMPurify.sanitize(html ?? '', STORED);
