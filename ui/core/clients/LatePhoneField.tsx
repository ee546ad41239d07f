import { lateComponent } from '@/core/controls/display/lateComponent';

/** The phone input, whose flags and number plans are fetched with the first one. */
export const LatePhoneField = lateComponent(
  async () => (await import('./PhoneField')).PhoneField,
  ({ value }) => <input className="form-control" readOnly value={value ?? ''} />,
);
