import { Circle, Document, Page, Svg, Text, View } from '@react-pdf/renderer';
import { PDF_FONTS } from '@/core/documents/pdfFonts';
import type { DailySummaryTask } from '@/core/types/dailySummary';
import { fmtDate, fmtDateTime, fmtMinutes } from '../../shared/formats';
import { present, scopeText, type ShownSummary } from './summaryParts';

interface Props extends ShownSummary {
  userName: string;
}

const GREY = '#666666';
const LIGHT = '#e5e7eb';

const joined = (texts: readonly (string | null | undefined)[], by: string) => present(texts).join(by) || '—';

interface TableProps {
  tasks: readonly DailySummaryTask[];
  dateLabel: string;
  dateKey: 'completedDate' | 'statusChangeDate';
}

function TaskTable({ tasks, dateLabel, dateKey }: TableProps) {
  if (tasks.length === 0) return <Text style={{ color: '#999999', paddingVertical: 4 }}>No tasks</Text>;
  const cells = (texts: readonly string[], isHead: boolean) =>
    texts.map((text, column) => (
      <Text
        key={column}
        style={{
          flexGrow: [3, 2, 2, 1, 1, 1][column],
          flexBasis: 0,
          paddingRight: column < 5 ? 4 : 0,
          fontSize: column < 3 ? 9 : 8,
          ...(isHead ? { fontWeight: 700 } : column ? { color: GREY } : {}),
        }}
      >
        {text}
      </Text>
    ));
  const line = { flexDirection: 'row', paddingVertical: 4 } as const;
  return (
    <>
      <View fixed style={{ ...line, borderBottom: '1pt solid #c4c8d0' }}>
        {cells(
          ['Task', 'Client / Project', 'Assignees / Reviewers', 'Time Spent', dateLabel, 'Target Date'],
          true,
        )}
      </View>
      {tasks.map((task, index) => (
        <View key={index} wrap={false} style={{ ...line, borderBottom: `0.5pt solid ${LIGHT}` }}>
          {cells(
            [
              task.title,
              joined([task.clientName, task.projectName], ' / '),
              joined([present(task.assigneeNames).join(', '), present(task.reviewerNames).join(', ')], ' | '),
              fmtMinutes(task.completedMinutes),
              fmtDateTime(task[dateKey]),
              fmtDate(task.targetDate),
            ],
            false,
          )}
        </View>
      ))}
    </>
  );
}

/** The eye of the reviewer; no letter of the document's fonts shows it. */
const ReviewMark = () => (
  <Svg viewBox="0 0 12 12" style={{ width: 10, height: 10, marginRight: 4 }}>
    <Circle cx={6} cy={6} r={5} stroke="#333333" strokeWidth={1.2} fill="none" />
    <Circle cx={6} cy={6} r={2.6} fill="#333333" />
  </Svg>
);

function Section({ heading, hasEye, ...table }: TableProps & { heading: string; hasEye?: boolean }) {
  return (
    <View style={{ marginTop: 14 }}>
      <View
        minPresenceAhead={100}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          paddingBottom: 3,
          marginBottom: 2,
          borderBottom: `1pt solid ${LIGHT}`,
        }}
      >
        {hasEye && <ReviewMark />}
        <Text style={{ fontSize: 11, fontWeight: 700 }}>{`${heading} (${table.tasks.length})`}</Text>
      </View>
      <TaskTable {...table} />
    </View>
  );
}

/** Whoever draws it registers the fonts first. */
export function DailySummaryPrinter({ bucket, fromDate, toDate, scope, userName }: Props) {
  const about = { fontSize: 10, color: GREY, marginTop: 3 };
  return (
    <Document title="Daily Work Summary">
      <Page size="A4" style={{ padding: 32, fontFamily: PDF_FONTS, fontSize: 9, color: '#333333' }}>
        <Text style={{ fontSize: 16, fontWeight: 700 }}>Daily Work Summary</Text>
        <Text style={about}>{[...new Set([fromDate, toDate])].map(fmtDateTime).join(' – ')}</Text>
        <Text style={about}>
          {scopeText(scope)}
          {'  ·  '}
          {userName}
        </Text>
        <Section
          heading="✓ Completed"
          tasks={bucket.completedTasks}
          dateLabel="Completed On"
          dateKey="completedDate"
        />
        <Section
          heading="▶ Started / In Progress"
          tasks={bucket.startedTasks}
          dateLabel="Started On"
          dateKey="statusChangeDate"
        />
        <Section
          heading="Moved to Pending Review"
          hasEye
          tasks={bucket.pendingReviewTasks}
          dateLabel="Submitted On"
          dateKey="statusChangeDate"
        />
      </Page>
    </Document>
  );
}
