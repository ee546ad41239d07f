/*
 * Draws the daily summary as an A4 document from pages planned beforehand. fillPages decides which
 * rows stand on which page, and each planned page becomes one Page here, the first with the title
 * block on top. A table part then gets its heading, if it has one, and its rows are painted onto a
 * single canvas, head row first. The plan counts on the sizes used here: a taller title or heading
 * would make the renderer break pages by itself.
 */
import { Canvas, Circle, Document, Page, Svg, Text, View } from '@react-pdf/renderer';
import { paintText, type PdfPainter } from '@/core/documents/paintText';
import { fontsFor } from '@/core/documents/pdfFonts';
import { fmtDateTime } from '../../shared/formats';
import {
  columns,
  fillPages,
  headOf,
  LINE_HEIGHT,
  MARGIN,
  PAGE_WIDTH,
  ROW_PADDING,
  type SummaryRow,
  type TablePart,
} from './summaryPages';
import { scopeText, type ShownSummary } from './summaryParts';

interface Props extends ShownSummary {
  userName: string;
}

const DARK = '#333333';
const GREY = '#666666';
const LIGHT = '#e5e7eb';

/**
 * Paints one row downwards from top; the lines come already wrapped to the column widths, so
 * nothing is measured here.
 */
function paintRow(painter: PdfPainter, { cells, height }: SummaryRow, top: number, isHead: boolean) {
  let x = 0;
  for (const [column, lines] of cells.entries()) {
    const { width, fontSize } = columns[column]!;
    // Column 0, the task's title, is falsy and so stays dark like the head; the other cells are
    // grey.
    const look = { fontSize, colour: column && !isHead ? GREY : DARK, isBold: isHead };
    // The height handed over is the middle of a line: at 9 points the first lies 4 + 0.5 × 9 ×
    // 1.35 ≈ 10.1 below the row's top, the next 12.15 further down.
    for (const [index, line] of lines.entries())
      paintText(painter, line, x, top + ROW_PADDING + (index + 0.5) * fontSize * LINE_HEIGHT, look);
    x += width;
  }
  // The rule is drawn inside the row's own height, so it adds nothing to the height that was
  // planned.
  const rule = isHead ? 1 : 0.5;
  painter.rect(0, top + height - rule, PAGE_WIDTH, rule).fill(isHead ? '#c4c8d0' : LIGHT);
}

/** Thousands of rows: as elements of their own they would take three times as long. */
const Rows = ({ rows }: { rows: readonly SummaryRow[] }) => (
  <Canvas
    style={{ width: PAGE_WIDTH, height: rows.reduce((sum, { height }) => sum + height, 0) }}
    paint={(painter: PdfPainter) => {
      // The canvas places nothing by itself, so the heights are summed up here. Row 0 is the head,
      // which Table puts in front.
      let top = 0;
      for (const [index, row] of rows.entries()) {
        paintRow(painter, row, top, index === 0);
        top += row.height;
      }
      return null;
    }}
  />
);

/** The eye of the reviewer; no letter of the document's fonts shows it. */
const ReviewMark = () => (
  <Svg viewBox="0 0 12 12" style={{ width: 10, height: 10, marginRight: 4 }}>
    <Circle cx={6} cy={6} r={5} stroke="#333333" strokeWidth={1.2} fill="none" />
    <Circle cx={6} cy={6} r={2.6} fill="#333333" />
  </Svg>
);

/**
 * The page plan keeps 36 points for a heading. Margins, padding and border take 14 + 2 + 3 + 1 =
 * 20 of them, which leaves 16 for the text.
 */
const Heading = ({ text, hasEye }: { text: string; hasEye: boolean }) => (
  <View
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      marginTop: 14,
      marginBottom: 2,
      paddingBottom: 3,
      borderBottom: `1pt solid ${LIGHT}`,
    }}
  >
    {hasEye && <ReviewMark />}
    <Text style={{ fontSize: 11, fontWeight: 700 }}>{text}</Text>
  </View>
);

/**
 * A part that goes on from the page before has no heading but repeats the head row. An empty
 * section shows its heading and "No tasks" without a head row.
 */
const Table = ({ section, heading, rows }: TablePart) => (
  <View>
    {heading && <Heading text={heading} hasEye={section.list === 'pendingReviewTasks'} />}
    {rows.length === 0 ? (
      <Text style={{ color: '#999999', paddingVertical: ROW_PADDING }}>No tasks</Text>
    ) : (
      <Rows rows={[headOf(section), ...rows]} />
    )}
  </View>
);

/** Whoever draws it loads the fonts first. */
export function DailySummaryPrinter(props: Props) {
  // The PDF worker calls this as a plain function, not as an element, so it must not use hooks.
  const { bucket, fromDate, toDate, scope, userName } = props;
  // The worker loads the fonts that fontsFor gives for these same props; another argument here
  // could name fonts that were not loaded.
  const fontFamily = fontsFor(props);
  const about = { fontSize: 10, color: GREY, marginTop: 3 };
  return (
    <Document title="Daily Work Summary">
      {fillPages(bucket).map((tables, index) => (
        <Page key={index} size="A4" style={{ padding: MARGIN, fontFamily, fontSize: 9, color: DARK }}>
          {index === 0 && (
            <View>
              <Text style={{ fontSize: 16, fontWeight: 700 }}>Daily Work Summary</Text>
              <Text style={about}>{[...new Set([fromDate, toDate])].map(fmtDateTime).join(' – ')}</Text>
              <Text style={about}>
                {scopeText(scope)}
                {'  ·  '}
                {userName}
              </Text>
            </View>
          )}
          {tables.map((part) => (
            <Table key={part.section.list} {...part} />
          ))}
        </Page>
      ))}
    </Document>
  );
}
