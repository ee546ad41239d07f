import { useState, type ChangeEvent, type KeyboardEvent } from 'react';
import { useNavigate } from 'react-router';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { TERMS_PAGE_URL } from '@/core/settings';
import { appRoutes } from '@/core/tables/appRoutes';
import { ButtonV2 } from '@/core/widgets/ButtonV2';
import { InputV2 } from '@/core/widgets/InputV2';
import { LoadingSpinner } from '@/core/widgets/LoadingSpinner';
import { PasswordInput } from '@/core/widgets/PasswordInput';
import { registerFirm, type RegisterFormValues } from './registerFirm';

export function RegisterForm() {
  const [form, setForm] = useState<RegisterFormValues>({ userName: '', password: '' });
  const { busy, run } = useOneAtATime();
  const navigate = useNavigate();

  const change = ({ target }: ChangeEvent<HTMLInputElement>) =>
    setForm((old) => ({ ...old, [target.name]: target.value }));
  const register = () =>
    void run(async () => {
      if (await registerFirm(form)) await navigate(appRoutes.Login);
    });
  const registerOnEnter = ({ key, target }: KeyboardEvent) =>
    key === 'Enter' && target instanceof HTMLInputElement && register();

  return (
    <div className="login-form card" onKeyDown={registerOnEnter}>
      <div className="login-form-brand">
        <img src="./logo.svg" alt="" width="40" height="40" />
        <span>Kestrova</span>
      </div>
      <div>
        <label className="form-label" htmlFor="userName">
          User Name
        </label>
        <InputV2
          id="userName"
          name="userName"
          placeHolder="Enter your user name"
          autoComplete="username"
          value={form.userName}
          onChange={change}
        />
      </div>
      <div>
        <label className="form-label" htmlFor="email">
          Work Email
        </label>
        <InputV2
          id="email"
          name="email"
          type="email"
          placeHolder="Enter your work email"
          value={form.email ?? ''}
          onChange={change}
        />
      </div>
      <div>
        <label className="form-label" htmlFor="password">
          Password
        </label>
        <PasswordInput
          value={form.password}
          formChange={change}
          placeholder="8 to 15 characters, 1 upper case and a number."
          showStrengthIndicator
          username={form.userName}
        />
      </div>
      <div>
        <label className="form-label" htmlFor="companyName">
          Organization Name
        </label>
        <InputV2
          id="companyName"
          name="companyName"
          placeHolder="Enter your Organization name"
          value={form.companyName ?? ''}
          onChange={change}
        />
      </div>
      <p className="login-form-terms">
        By clicking Register you agree this{' '}
        <a href={TERMS_PAGE_URL} target="_blank" rel="noreferrer">
          Terms &amp; Conditions
        </a>
      </p>
      <ButtonV2 type="primary" label="Register" onClick={register} />
      <p className="login-form-register">
        Already have an account? <a href="#/login">Log In</a>
      </p>
      {busy && <LoadingSpinner />}
    </div>
  );
}
