import { Download } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TaskButtonTypes } from '../tables/taskBoardTables';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { DateField } from '@/core/controls/fields/DateField';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { TextField } from '@/core/controls/fields/TextField';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { GalleryGroup, GallerySample } from './GallerySample';

const clients = Array.from({ length: 5000 }, (_, i) => ({
  value: i + 1,
  label: `${['Meridian', 'Sundaram', 'Kaveri', 'Lakshmi', 'Northwind'][i % 5]} Traders ${i + 1}`,
}));
const picture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0z" fill="#3a7"/><circle cx=".5" cy=".4" r=".2" fill="#fff"/></svg>')}`;
const sizes = ['head-shot-8', 'head-shot-20', 'head-shot-25', 'head-shot-30', 'head-shot-40'];

export function FormWidgetsSection() {
  const { t } = useTranslation();
  const [client, setClient] = useState<number>();
  const [password, setPassword] = useState('meera2026');
  const [name, setName] = useState('');
  const [date, setDate] = useState('2026-03-31');
  return (
    <GalleryGroup title="Form widgets">
      <GallerySample title="ButtonV2">
        <ButtonV2 type={TaskButtonTypes.Primary} label={t('common.save')} widthClass="w-auto" />
        <ButtonV2 type={TaskButtonTypes.PrimaryOutline} label={t('common.close')} widthClass="w-auto" />
        <ButtonV2 type={TaskButtonTypes.Warning} label={t('common.loading')} widthClass="w-auto" />
        <ButtonV2
          type={TaskButtonTypes.PrimaryOutline}
          label={t('common.downloadRegister')}
          widthClass="w-auto"
        >
          <Download size={16} strokeWidth={1.5} aria-hidden />
        </ButtonV2>
        <ButtonV2 type={TaskButtonTypes.Primary} label={t('common.saving')} widthClass="w-auto" disabled />
      </GallerySample>
      <GallerySample title="DropdownV2, 5,000 options">
        <div style={{ width: 260 }}>
          <DropdownV2
            id="client"
            data={clients}
            currentValue={client}
            onValueChange={({ value }) => setClient(value)}
          />
        </div>
        <div style={{ width: 260 }}>
          <DropdownV2 id="chosen" data={clients} currentValue="12" disabled />
        </div>
      </GallerySample>
      <GallerySample title="TextField, DateField, InputV2">
        <div className="gallery-wide">
          <TextField
            label={t('common.save')}
            required
            value={name}
            placeHolder="As on the PAN card"
            onChange={(event) => setName(event.target.value)}
          />
          <TextField label="GSTIN" value="33ABCDE1234F1Z" onChange={() => undefined}>
            <small style={{ color: 'var(--colour-danger)' }}>A GSTIN has 15 characters.</small>
          </TextField>
          <DateField
            label={t('tasks.targetDate')}
            value={date}
            onChange={(event) => setDate(event.target.value)}
          />
        </div>
        <InputV2 id="v2" placeHolder="InputV2" />
      </GallerySample>
      <GallerySample title="PasswordInput">
        <PasswordInput
          value={password}
          formChange={(event) => setPassword(event.target.value)}
          showStrengthIndicator
          username="meera"
          className="gallery-wide"
        />
        <PasswordInput id="empty" value="" formChange={() => undefined} className="gallery-wide" />
      </GallerySample>
      <GallerySample title="UserHeadShot">
        {sizes.map((size) => (
          <UserHeadShot key={size} name="Meera Raghavan" className={size} />
        ))}
        <UserHeadShot name="Meera Raghavan" profilePic={picture} className="head-shot-40" />
        <UserHeadShot name="" className="head-shot-40" />
      </GallerySample>
      <GallerySample title="LoadingSpinner">
        <LoadingSpinner variant="inline" />
        <LoadingSpinner variant="inline" text="We are saving your changes" />
      </GallerySample>
    </GalleryGroup>
  );
}
