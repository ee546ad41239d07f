import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DropDownFieldV2 } from '@/core/controls/selects/DropDownFieldV2';
import { TaskButtonTypes } from '../tables/taskBoardTables';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { DateField } from '@/core/controls/fields/DateField';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { DialogTypes, SideModal, type DialogType } from '@/core/controls/dialogs/SideModal';
import { TextField } from '@/core/controls/fields/TextField';
import { GalleryGroup, GallerySample } from './GallerySample';

const grades = [
  { value: 1, label: 'Article assistant' },
  { value: 2, label: 'Senior associate' },
];

function SampleForm() {
  const [grade, setGrade] = useState(1);
  return (
    <>
      <TextField label="Name" required defaultValue="Meera Raghavan" />
      <TextField label="Mobile" defaultValue="98400 12345" />
      <DateField label="Joined" value="2024-04-01" onChange={() => undefined} />
      <DropDownFieldV2
        label="Grade"
        data={grades}
        selectedValue={grade}
        onChange={({ value }) => setGrade(value)}
      />
    </>
  );
}

export function DialogsSection() {
  const { t } = useTranslation();
  const [side, setSide] = useState<DialogType>();
  const [isSaving, setSaving] = useState(false);
  const [isPopupOpen, setPopupOpen] = useState(false);
  const [isCentredOpen, setCentredOpen] = useState(false);

  const save = () => {
    setSaving(true);
    setTimeout(() => setSaving(false), 1500);
  };
  const open = (label: string, onClick: () => void) => (
    <ButtonV2 type={TaskButtonTypes.PrimaryOutline} label={label} widthClass="w-auto" onClick={onClick} />
  );

  return (
    <GalleryGroup title="Dialogs and menus">
      <GallerySample title="SideModal">
        {Object.entries(DialogTypes).map(([name, type]) => (
          <span key={name}>{open(`Side dialog ${name}`, () => setSide(type))}</span>
        ))}
      </GallerySample>
      <GallerySample title="ModalPopup, ModalPopupV2">
        {open('Popup', () => setPopupOpen(true))}
        {open('Centred dialog', () => setCentredOpen(true))}
      </GallerySample>
      <GallerySample title="MoreMenuPopout">
        <MoreMenuPopout
          items={[
            { label: 'View' },
            { label: 'Edit', onClick: () => setSide(DialogTypes.L) },
            { label: 'Delete', onClick: () => setCentredOpen(true) },
          ]}
        />
        <MoreMenuPopout items={[{ label: 'Remove' }]} />
      </GallerySample>
      {side && (
        <SideModal
          title="Meera Raghavan"
          dialogType={side}
          onClose={() => setSide(undefined)}
          onOkClick={save}
          isLoading={isSaving}
          headerActions={open('Centred dialog', () => setCentredOpen(true))}
        >
          <div style={{ padding: 20 }}>
            <SampleForm />
          </div>
        </SideModal>
      )}
      {isCentredOpen && (
        <ModalPopupV2
          title={t('timeSheet.addTimesheet')}
          onOkClick={() => setCentredOpen(false)}
          onCancelClick={() => setCentredOpen(false)}
          extraFooterContent={open('Popup', () => setPopupOpen(true))}
        >
          <SampleForm />
        </ModalPopupV2>
      )}
      {isPopupOpen && (
        <ModalPopup onClose={() => setPopupOpen(false)}>
          <h3>{t('common.bulkImport')}</h3>
          {Array.from({ length: 30 }, (_, i) => (
            <p key={i}>Row {i + 1} was read.</p>
          ))}
        </ModalPopup>
      )}
    </GalleryGroup>
  );
}
