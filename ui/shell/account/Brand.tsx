import { asset } from '@/core/files/asset';

/** The heading of the forms that stand outside the application's frame. */
export const Brand = () => (
  <div className="login-form-brand">
    <img src={asset('logo.svg')} alt="" width="40" height="40" />
    <span>Kestrova</span>
  </div>
);
