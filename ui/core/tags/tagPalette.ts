/** The colours offered for a tag; the first is that of a new one. */
export const PALETTE = [
  '#6c757d',
  '#0d6efd',
  '#198754',
  '#dc3545',
  '#ffc107',
  '#0dcaf0',
  '#fd7e14',
  '#6610f2',
  '#d63384',
  '#20c997',
] as const;
