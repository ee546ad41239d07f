import { lazy, Suspense, type ComponentProps } from 'react';

const PhoneField = lazy(() => import('./PhoneField').then((module) => ({ default: module.PhoneField })));

/** The phone input, whose flags and number plans are fetched with the first one. */
export const LatePhoneField = (props: ComponentProps<typeof PhoneField>) => (
  <Suspense fallback={<input className="form-control" readOnly value={props.value ?? ''} />}>
    <PhoneField {...props} />
  </Suspense>
);
