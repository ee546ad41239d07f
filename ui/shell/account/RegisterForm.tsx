/*
 * Registers an organization together with its first user. registerFirm does the checking, sending
 * and toasts; this form turns its answer into the next step. Null leads to the log-in page, a
 * field at fault gets its message beside the input, and undefined means a failure that belongs to
 * no field. A message is bound to the exact entries that were refused, so it goes as soon as they
 * change.
 */
import { useMemo, useState, type KeyboardEvent } from 'react';
import { useNavigate } from 'react-router';
import { useFormFields } from '@/core/hooks/useFormFields';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import type { RefusedField } from '@/core/records/refusedField';
import { TERMS_PAGE_URL } from '@/core/settings';
import { appRoutes } from '@/core/tables/appRoutes';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { Brand } from './Brand';
import { registerFirm, type RegisterFormValues } from './registerFirm';

export function RegisterForm() {
  // Email and organization name are missing until something is typed; their inputs show an empty
  // text meanwhile, and registerFirm counts a missing value as empty.
  const { form, change } = useFormFields<RegisterFormValues>({ userName: '', password: '' });
  /** Until something is typed. */
  const [refused, setRefused] = useState<{ form: RegisterFormValues; fault?: RefusedField }>();
  // Compared by identity: typing yields a new form object, so the old fault no longer applies and
  // needs no clearing. If the user types while the request is under way, the refusal that arrives
  // belongs to older entries and is not shown either.
  const fault = refused?.form === form ? refused.fault : undefined;
  // Keeps the same object between renders while the fault stays the same, so the field does not
  // get a new one each time the form renders.
  const why = useMemo(() => fault && { why: fault.text }, [fault]);
  const faultOf = (field: keyof RegisterFormValues) => (fault?.field === field ? why : undefined);
  const { busy, run } = useOneAtATime();
  const navigate = useNavigate();

  const register = () =>
    void run(async () => {
      const wrong = await registerFirm(form);
      // Only null means done; undefined is a failure too, so the check must not be loosened to any
      // falsy value.
      if (wrong === null) return navigate(appRoutes.Login);
      // Stored even without a fault, which replaces the message of an earlier try.
      setRefused({ form, fault: wrong });
    });
  // Limited to inputs because the section also holds links and a button, which handle Enter
  // themselves.
  const registerOnEnter = ({ key, target, nativeEvent }: KeyboardEvent) =>
    key === 'Enter' && !nativeEvent.isComposing && target instanceof HTMLInputElement && register();

  return (
    <div className="login-form card" onKeyDown={registerOnEnter}>
      <Brand />
      <LabelledField label="User Name" htmlFor="userName" fault={faultOf('userName')}>
        <InputV2
          id="userName"
          name="userName"
          autoFocus
          placeHolder="Enter your user name"
          autoComplete="username"
          value={form.userName}
          onChange={change}
        />
      </LabelledField>
      <LabelledField label="Work Email" htmlFor="email" fault={faultOf('email')}>
        <InputV2
          id="email"
          name="email"
          type="email"
          placeHolder="Enter your work email"
          value={form.email ?? ''}
          onChange={change}
        />
      </LabelledField>
      <LabelledField label="Password" htmlFor="password" fault={faultOf('password')}>
        <PasswordInput
          value={form.password}
          formChange={change}
          placeholder="8 to 15 characters, 1 upper case and a number."
          showStrengthIndicator
          username={form.userName}
        />
      </LabelledField>
      <LabelledField label="Organization Name" htmlFor="companyName" fault={faultOf('companyName')}>
        <InputV2
          id="companyName"
          name="companyName"
          placeHolder="Enter your Organization name"
          value={form.companyName ?? ''}
          onChange={change}
        />
      </LabelledField>
      <p className="login-form-terms">
        By clicking Register you agree this{' '}
        <a href={TERMS_PAGE_URL} target="_blank" rel="noreferrer">
          Terms &amp; Conditions
        </a>
      </p>
      <ButtonV2 type="primary" label="Register" onClick={register} />
      <p className="login-form-register">
        Already have an account? <a href={`#${appRoutes.Login}`}>Log In</a>
      </p>
      {busy && <LoadingSpinner />}
    </div>
  );
}
