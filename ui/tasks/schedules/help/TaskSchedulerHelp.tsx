/*
 * Shows the help on task schedules in a popup. The content is a table of catalogue keys, and one
 * loop renders each section in a fixed order: heading, paragraphs, list, notes. To change what is
 * said, edit the catalogue or the table; the markup needs no change.
 */
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { RichCatalogueText } from '@/core/text/RichCatalogueText';
import './TaskSchedulerHelp.css';

/**
 * Only the heading is required; a part that is left out becomes an empty array when it is
 * rendered.
 */
interface Section {
  /**
   * Also the React key of its section, so no two sections may share a heading.
   */
  heading: TextKey;
  paragraphs?: TextKey[];
  list?: TextKey[];
  /** Follow the list. */
  notes?: TextKey[];
}

/**
 * The order here is the order on screen. The interval section has no paragraphs, so its list
 * follows the heading at once.
 */
const sections: Section[] = [
  {
    heading: 'taskSchedulerHelp.titleHeading',
    paragraphs: ['taskSchedulerHelp.titleParagraph'],
    list: [
      'taskSchedulerHelp.titleListCurrentMonth',
      'taskSchedulerHelp.titleListPreviousMonth',
      'taskSchedulerHelp.titleListNone',
    ],
    notes: ['taskSchedulerHelp.dailyNote'],
  },
  { heading: 'taskSchedulerHelp.projectHeading', paragraphs: ['taskSchedulerHelp.projectParagraph'] },
  {
    heading: 'taskSchedulerHelp.startDayHeading',
    paragraphs: ['taskSchedulerHelp.startDayParagraph', 'taskSchedulerHelp.createBeforeParagraph'],
  },
  {
    heading: 'taskSchedulerHelp.intervalHeading',
    list: [
      'taskSchedulerHelp.intervalMonthly',
      'taskSchedulerHelp.intervalQuarterly',
      'taskSchedulerHelp.intervalCustom',
      'taskSchedulerHelp.intervalDaily',
    ],
    notes: ['taskSchedulerHelp.intervalSafetyNet'],
  },
  { heading: 'taskSchedulerHelp.assigneeHeading', paragraphs: ['taskSchedulerHelp.assigneeParagraph'] },
  { heading: 'taskSchedulerHelp.checklistHeading', paragraphs: ['taskSchedulerHelp.checklistParagraph'] },
  { heading: 'taskSchedulerHelp.reminderHeading', paragraphs: ['taskSchedulerHelp.reminderParagraph'] },
];

const strong = { strong: <strong /> };
/**
 * Used for paragraphs and list items alike, so both can have strong words; headings go through
 * plain t() and can't.
 */
const Text = ({ textKey }: { textKey: TextKey }) => <RichCatalogueText textKey={textKey} elements={strong} />;
/**
 * The text key doubles as the React key, so it may stand only once in a paragraphs or notes array.
 */
const asParagraph = (textKey: TextKey) => (
  <p key={textKey}>
    <Text textKey={textKey} />
  </p>
);

/** Tells what a schedule makes, and when. */
export function TaskSchedulerHelp({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  // The tabIndex puts the text itself in the tab order, so that it can be reached and scrolled by
  // keyboard. A section without list items gets no empty ul.
  return (
    <ModalPopupV2 title={t('taskSchedulerHelp.title')} onCancelClick={onClose} hideOk isWide>
      <div className="scheduler-help" tabIndex={0} role="region" aria-label={t('taskSchedulerHelp.title')}>
        {asParagraph('taskSchedulerHelp.intro')}
        {sections.map(({ heading, paragraphs = [], list = [], notes = [] }) => (
          <section key={heading}>
            <h3>{t(heading)}</h3>
            {paragraphs.map(asParagraph)}
            {list.length > 0 && (
              <ul>
                {list.map((textKey) => (
                  <li key={textKey}>
                    <Text textKey={textKey} />
                  </li>
                ))}
              </ul>
            )}
            {notes.map(asParagraph)}
          </section>
        ))}
      </div>
    </ModalPopupV2>
  );
}
