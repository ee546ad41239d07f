/*
 * Ties the grid's colours, borders and corners to the page's CSS variables, so a change of those
 * variables shows in the grid without building the theme anew; the sizes are plain numbers.
 */
import { themeQuartz } from 'ag-grid-community';

export const gridTheme = themeQuartz.withParams({
  accentColor: 'var(--colour-primary)',
  backgroundColor: 'var(--colour-surface)',
  foregroundColor: 'var(--colour-text)',
  borderColor: 'var(--colour-border)',
  wrapperBorderRadius: 'var(--radius-l)',
  borderRadius: 'var(--radius)',
  fontFamily: 'inherit',
  fontSize: 13,
  headerFontSize: 12,
  headerFontWeight: 600,
  headerTextColor: 'var(--colour-text-soft)',
  headerBackgroundColor: 'var(--colour-surface-soft)',
  headerHeight: 36,
  rowHeight: 38,
  rowHoverColor: 'var(--colour-hover)',
  cellHorizontalPadding: 14,
  inputHeight: 28,
});
