import { Circle, Document, Page, Svg, Text, View } from '@react-pdf/renderer';
import { fontsFor } from '@/core/documents/pdfFonts';
import { fmtDateTime } from '../../shared/formats';
import { columns, fillPages, LINE_HEIGHT, MARGIN, ROW_PADDING, type TablePart } from './summaryPages';
import { scopeText, type ShownSummary } from './summaryParts';

interface Props extends ShownSummary {
  userName: string;
}

const GREY = '#666666';
const LIGHT = '#e5e7eb';

function Row({ cells, isHead = false }: { cells: readonly string[]; isHead?: boolean }) {
  const line = isHead ? '1pt solid #c4c8d0' : `0.5pt solid ${LIGHT}`;
  return (
    <View style={{ flexDirection: 'row', paddingVertical: ROW_PADDING, borderBottom: line }}>
      {cells.map((text, index) => {
        const { width, fontSize } = columns[index]!;
        const look = isHead ? { fontWeight: 700 } : index ? { color: GREY } : {};
        return (
          <Text key={index} style={{ width, fontSize, lineHeight: LINE_HEIGHT, ...look }}>
            {text}
          </Text>
        );
      })}
    </View>
  );
}

/** The eye of the reviewer; no letter of the document's fonts shows it. */
const ReviewMark = () => (
  <Svg viewBox="0 0 12 12" style={{ width: 10, height: 10, marginRight: 4 }}>
    <Circle cx={6} cy={6} r={5} stroke="#333333" strokeWidth={1.2} fill="none" />
    <Circle cx={6} cy={6} r={2.6} fill="#333333" />
  </Svg>
);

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

const Table = ({ section, heading, rows }: TablePart) => (
  <View>
    {heading && <Heading text={heading} hasEye={section.list === 'pendingReviewTasks'} />}
    {rows.length === 0 ? (
      <Text style={{ color: '#999999', paddingVertical: ROW_PADDING }}>No tasks</Text>
    ) : (
      <Row
        isHead
        cells={[
          'Task',
          'Client / Project',
          'Assignees / Reviewers',
          'Time Spent',
          section.dateLabel,
          'Target Date',
        ]}
      />
    )}
    {rows.map((cells, index) => (
      <Row key={index} cells={cells} />
    ))}
  </View>
);

/** Whoever draws it loads the fonts first. */
export function DailySummaryPrinter(props: Props) {
  const { bucket, fromDate, toDate, scope, userName } = props;
  const fontFamily = fontsFor(props);
  const about = { fontSize: 10, color: GREY, marginTop: 3 };
  return (
    <Document title="Daily Work Summary">
      {fillPages(bucket).map((tables, index) => (
        <Page key={index} size="A4" style={{ padding: MARGIN, fontFamily, fontSize: 9, color: '#333333' }}>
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
