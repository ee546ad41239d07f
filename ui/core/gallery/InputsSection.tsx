import { useState } from 'react';
import { ClientForm } from '../clients/ClientForm';
import { AddIconButton } from '@/core/controls/buttons/AddIconButton';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { AttchmentIconButton } from '@/core/controls/buttons/AttchmentIconButton';
import { AutoComplete } from '@/core/controls/selects/AutoComplete';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { Button } from '@/core/controls/buttons/Button';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { CheckBoxV2 } from '@/core/controls/fields/CheckBoxV2';
import { ClearFiletrIconButton } from '@/core/controls/buttons/ClearFiletrIconButton';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { DownloadButton } from '@/core/controls/buttons/DownloadButton';
import { DropDownFieldV2 } from '@/core/controls/selects/DropDownFieldV2';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import { ExpandCollapseIcon } from '@/core/controls/buttons/ExpandCollapseIcon';
import { RadioToggleWidget } from '@/core/controls/fields/RadioToggleWidget';
import { RichEditor } from '@/core/richText/RichEditor';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { SheetSelect } from '@/core/controls/selects/SheetSelect';
import { PortalLaunchCell } from '../portal/PortalLaunchCell';
import type { Client } from '../types/client';
import type { DateRange } from '../types/dateRange';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { GalleryGroup, GallerySample } from './GallerySample';

const clients = Array.from({ length: 5000 }, (_, i) => ({
  value: i + 1,
  label: `${['Meridian', 'Sundaram', 'Kaveri', 'Lakshmi', 'Northwind'][i % 5]} Traders ${i + 1}`,
}));
const priorities = [
  { value: 1, label: 'High' },
  { value: 2, label: 'Medium' },
  { value: 3, label: 'Low' },
];
const rich =
  '<h2>Before filing</h2><ul><li>Match the <b>2B</b> statement</li><li>Ask for the <a href="https://example.com">bank</a> papers</li></ul>';

export function InputsSection() {
  const [client, setClient] = useState<number | undefined>(12);
  const [users, setUsers] = useState([1, 7]);
  const [tags, setTags] = useState(clients.slice(0, 2));
  const [on, setOn] = useState(true);
  const [date, setDate] = useState('2026-03-31');
  const [period, setPeriod] = useState<DateRange | null>(null);
  const [priority, setPriority] = useState(2);
  const [text, setText] = useState(rich);
  const [edited, setEdited] = useState<Client>({
    id: 1,
    name: 'Kaveri Traders',
    mobile: '9876543210',
    priority: 'high',
  });
  const [dialog, setDialog] = useState(false);
  const toggle = () => setOn(!on);
  return (
    <GalleryGroup title="Inputs, pickers and buttons">
      <GallerySample title="SheetSelect, SheetMultiSelect, 5,000 options">
        <div style={{ width: 240 }}>
          <SheetSelect
            inputId="gallery-sheet-select"
            options={clients}
            value={client}
            onChange={setClient}
            placeholder="Select client"
          />
        </div>
        <div style={{ width: 240 }}>
          <SheetSelect options={clients} onChange={setClient} placeholder="Select client" isDisabled />
        </div>
        <div style={{ width: 300 }}>
          <SheetMultiSelect
            options={clients}
            values={users}
            onChange={setUsers}
            placeholder="Select assignees"
          />
        </div>
      </GallerySample>
      <GallerySample title="AutoCompleteV2, AutoComplete">
        <div style={{ width: 360 }}>
          <AutoCompleteV2 id="gallery-tags" data={clients} selected={tags} onSelectedChange={setTags} />
        </div>
        <div style={{ width: 360 }}>
          <AutoComplete id="gallery-tags-old" data={clients} selected={tags} onSelectedChange={setTags} />
        </div>
      </GallerySample>
      <GallerySample title="DropDownFieldV2, CheckBoxField">
        <div className="gallery-wide">
          <DropDownFieldV2
            id="gallery-priority"
            label="Priority"
            data={priorities}
            selectedValue={priority}
            onChange={({ value }) => setPriority(value)}
          >
            <AddIconButton title="Add" />
          </DropDownFieldV2>
          <CheckBoxField id="gallery-billable" fieldLabel="Billable" checked={on} onChange={toggle} />
        </div>
      </GallerySample>
      <GallerySample title="BasicDropdownV2, DateInputV2, CheckBox, RadioToggleWidget">
        <BasicDropdownV2
          data={priorities}
          currentValue={priority}
          onValueChange={(event) => setPriority(Number(event.target.value))}
        />
        <DateInputV2 value={date} onChange={(event) => setDate(event.target.value)} />
        <CheckBox label="Remind me" checked={on} onChange={toggle} />
        <CheckBoxV2 checked={!on} onChange={toggle} ariaLabel="Done" />
        <RadioToggleWidget
          items={priorities}
          selectedValue={priority}
          onSelect={({ value }) => setPriority(value)}
        />
      </GallerySample>
      <GallerySample title="DatePeriodSelector">
        <div style={{ width: 260 }}>
          <DatePeriodSelector dateRange={period} onDateChange={setPeriod} placement="bottomStart" />
        </div>
      </GallerySample>
      <GallerySample title="Buttons">
        <Button type="primary" label="Save" />
        <Button type="outline-primary" label="Close" />
        <Button type="warning" label="Export" />
        <DownloadButton />
        <AddPlainButton label="Add task" />
        <AddIconButton title="Add" />
        <AttchmentIconButton title="Attach" />
        <ClearFiletrIconButton title="Reset Filters" />
        <EditIconButton title="Edit" />
        <EditIconPlainButton title="Edit" />
        <DeleteIconButton title="Delete" />
        <DeleteIconButton title="Delete" disabled />
        <SaveIconButton />
        <ExpandCollapseIcon isExpanded={on} onClick={toggle} />
      </GallerySample>
      <GallerySample title="RichEditor">
        <div className="gallery-wide">
          <RichEditor label="Text" content={text} onChange={(event) => setText(event.target.value)} />
        </div>
      </GallerySample>
      <GallerySample title="PortalLaunchCell, ClientForm">
        <PortalLaunchCell clientId={1} clientName="Kaveri Traders" taskId={1} />
        <PortalLaunchCell clientId={2} clientName="Sundaram Traders" taskId={2} testStub />
        <Button type="outline-primary" label="Edit Client" onClick={() => setDialog(true)} />
      </GallerySample>
      {dialog && (
        <SideModal title="Edit Client" onClose={() => setDialog(false)} onOkClick={() => setDialog(false)}>
          <ClientForm client={edited} setClient={setEdited} saveClient={() => setDialog(false)} />
        </SideModal>
      )}
    </GalleryGroup>
  );
}
