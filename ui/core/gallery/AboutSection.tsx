/*
 * Shows which control or format to take for which need, as a table with live samples, followed by
 * the states of pills and fields. The table is built once, when the module loads, and AboutSection
 * only lays it out. A sample that is a formatted text therefore keeps the language that was set at
 * that moment. Rows with an empty sample give advice in words alone.
 */
import type { ReactNode } from 'react';
import { Button } from '@/core/controls/buttons/Button';
import { Pill } from '@/core/controls/display/Pill';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { dayInWords, localDateFormat } from '@/core/format/dates';
import { formatSheetDate } from '@/core/sheet/cells/dueDates';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { GalleryGroup, GallerySample } from './GallerySample';

/**
 * The date sample is given a fixed `value`, so it needs a change handler, but a new day is not
 * stored anywhere.
 */
const nothing = () => undefined;
/**
 * A day without a time, which `toLocalDate` reads as that day here and not as midnight in UTC.
 * `localDateFormat` makes 31/03/2026 of it, and `dayInWords` in English 31 Mar 2026.
 */
const day = '2026-03-31';
/**
 * The value has to match the `currentValue` of 1 in the dropdown sample, so that "High" is the
 * current choice.
 */
const choices = [{ value: 1, label: 'High' }];

/** What is needed, what to take for it, and how that looks. */
const table: [need: string, take: string, sample: ReactNode][] = [
  [
    'A state with a colour of the firm',
    'Pill with colour',
    <Pill key="p" colour="#1358d6" label="In Progress" />,
  ],
  ['A state of the application', 'Pill with tone', <Pill key="p" tone="success" label="Active" />],
  ['A person', 'UserHeadShot, the name beside it', <UserHeadShot key="p" name="Meera Raghavan" />],
  [
    'Several people in a row',
    'SheetAvatars',
    <SheetAvatars key="p" names={['Meera Raghavan', 'Bala Nair']} showFirstName />,
  ],
  ['A day in a record or a list', 'localDateFormat', localDateFormat(day)],
  ['A day in a dense sheet of this year', 'formatSheetDate', formatSheetDate(day, 'en')],
  ['A day within a sentence', 'dayInWords', dayInWords(day)],
  ['A text', 'InputV2; with a label beside it TextField', <InputV2 key="p" aria-label="Text" />],
  ['A day to enter', 'DateInputV2', <DateInputV2 key="p" value={day} onChange={nothing} ariaLabel="Day" />],
  [
    'One of a long list',
    'DropdownV2; in a cell SheetSelect',
    <DropdownV2 key="p" data={choices} currentValue={1} ariaLabel="Priority" />,
  ],
  ['One of a handful', 'BasicDropdownV2, or RadioToggleWidget when all should be seen', ''],
  ['Several of a list', 'AutoCompleteV2; in a cell SheetMultiSelect', ''],
  ['The main thing to do, one on each screen', 'Button primary', <Button key="p" label="Add Task" />],
  [
    'Exports and other things now and then',
    'Button warning, or ExportButton',
    <Button key="p" type="warning" label="Export as CSV" />,
  ],
  ['The head of a screen', 'RecordHead; a whole list RecordPage', ''],
  ['A short question or form', 'ModalPopupV2', ''],
  ['A record with many fields', 'SideModal', ''],
  ['Further actions of a row', 'MoreMenuPopout', ''],
  ['Nothing there', 'A sentence of class "empty-state": what it is for, what to do next', ''],
];

/**
 * The need serves as the key of its row, so two rows must not share the same wording. The key "p"
 * that the samples repeat doesn't clash, as each sample stands alone in its cell. The tones are
 * `as const` so that they keep their literal types. The coloured pills include a text that is no
 * CSS colour, to show that case too. The filled fields use `defaultValue`, so they can be typed in
 * without any state here.
 */
export const AboutSection = () => (
  <GalleryGroup title="Which one do I take?">
    <table className="gallery-choice">
      <tbody>
        {table.map(([need, take, sample]) => (
          <tr key={need}>
            <th scope="row">{need}</th>
            <td>{take}</td>
            <td>{sample}</td>
          </tr>
        ))}
      </tbody>
    </table>
    <GallerySample title="States of a pill">
      {(['success', 'warning', 'danger', 'secondary', 'primary'] as const).map((tone) => (
        <Pill key={tone} tone={tone} label={tone} />
      ))}
      {['#1358d6', '#ffd54f', '#198754', 'no colour'].map((colour) => (
        <Pill key={colour} colour={colour} label={colour} />
      ))}
    </GallerySample>
    <GallerySample title="States of a field">
      <InputV2 aria-label="Empty" placeHolder="Empty" />
      <InputV2 aria-label="Filled" defaultValue="Filled" />
      <InputV2 aria-label="At fault" defaultValue="At fault" aria-invalid />
      <InputV2 aria-label="Disabled" defaultValue="Disabled" disabled />
      <span className="quiet-fields">
        <InputV2 aria-label="Quiet" defaultValue="Quiet until pointed at" />
      </span>
    </GallerySample>
  </GalleryGroup>
);
