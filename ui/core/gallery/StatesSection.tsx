import { Pill } from '@/core/controls/display/Pill';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { GalleryGroup, GallerySample } from './GallerySample';

export const StatesSection = () => (
  <GalleryGroup title="States">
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
