/*
 * Signs a user in and takes them to the page they came from, or to the task board. There are two
 * ways in: signIn sends the typed name and password and stores the record it gets, while a record
 * that reaches the login store from elsewhere is noticed by a listener. Both end in enter, which
 * prepares the token and permissions before it navigates. useOneAtATime guards signIn, and its
 * busy flag also keeps the listener from entering a second time.
 */
import { isAxiosError } from 'axios';
import { use, useEffect, useEffectEvent, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useLocation, useNavigate } from 'react-router';
import { AccessContext } from '@/core/access/useAccess';
import { dismissToasts, showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { useFormFields } from '@/core/hooks/useFormFields';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { assignToken, login } from '@/core/http/httpHelper';
import { hasSessionEnded } from '@/core/http/sessionRefresh';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { logFailure } from '@/core/log/logFailure';
import { getUserLoginData, onLoginChange, setUserLoginData } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { RichCatalogueText } from '@/core/text/RichCatalogueText';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { activityTracker } from '../activity/ActivityTracker';
import { Brand } from './Brand';
import { focusFirstEmpty } from './focusFirstEmpty';

export function LoginForm() {
  const { t } = useTranslation();
  const { form, change } = useFormFields({ userName: '', password: '' });
  const { busy, run } = useOneAtATime();
  const access = use(AccessContext);
  const navigate = useNavigate();
  const location = useLocation();

  // The order matters: the token is assigned before the permissions are fetched, and they are
  // awaited before the route changes, so that the next page opens with them. Outside an
  // AccessContext provider the fetch is skipped.
  const enter = async () => {
    dismissToasts();
    assignToken();
    await access?.fetchFeaturesAndPermissions();
    const from = (location.state as { from?: { pathname?: string } } | null)?.from?.pathname;
    // Replacing the history entry keeps the Back button from returning to the log-in.
    navigate(from ?? appRoutes.TaskBoard, { replace: true, state: { isSignedIn: true } });
  };
  // The stored sign-in came late, from a key store that had to ask for its password. Who is signed in already
  // and came here to be someone else stays: their record changes too, whenever its token is renewed.
  const enterLate = useEffectEvent(() => void (!busy && enter()));
  // Subscribes once; the returned function ends the subscription on unmount. Only a step from no
  // record to a record counts: a renewed token replaces one record by another and is passed over,
  // while signing out resets the flag, so that a later sign-in counts again.
  useEffect(() => {
    let wasSignedIn = Boolean(getUserLoginData());
    return onLoginChange((record) => {
      if (record && !wasSignedIn) enterLate();
      wasSignedIn = Boolean(record);
    });
  }, []);

  const signIn = async () => {
    // The empty field nearest the top gets the focus, and no request is sent.
    if (!form.userName || !form.password) {
      showWarningToast('Please enter user name and password.');
      focusFirstEmpty(form, ['userName', 'password']);
      return;
    }
    try {
      const record = (await login(form))?.data;
      // A refusal can also come as a reply without a token; it must not count as a sign-in.
      if (!record?.token) {
        showErrorToast('Invalid user name or password.');
        return;
      }
      // Storing the record also calls the listener above, but busy is set while signIn runs, so
      // enterLate does nothing and enter runs just once, from here.
      setUserLoginData(record);
      activityTracker.noteSignIn();
      await enter();
    } catch (error) {
      logFailure('Sign-in failed:', error);
      // Only a failed HTTP call can carry reasons from the server; for other errors the general
      // text is shown.
      const reasons = isAxiosError<ApiEnvelope>(error) ? error.response?.data?.errorMessage : undefined;
      showErrorMessages(reasons, 'An error occurred during login.');
    }
  };
  const start = () => void run(signIn);
  // An Enter that merely confirms a word in an input method editor must not submit the form.
  const startOnEnter = ({ key, nativeEvent }: KeyboardEvent) =>
    key === 'Enter' && !nativeEvent.isComposing && start();

  return (
    <div className="login-form card">
      <Brand />
      {hasSessionEnded() && (
        <p className="notice" role="status">
          {t('login.sessionEnded')}
        </p>
      )}
      <LabelledField label="User Name" htmlFor="userName">
        <InputV2
          id="userName"
          name="userName"
          autoFocus
          value={form.userName}
          onChange={change}
          onKeyDown={startOnEnter}
        />
      </LabelledField>
      <LabelledField label="Password" htmlFor="password">
        <PasswordInput value={form.password} formChange={change} handleKeyDown={startOnEnter} />
        <button
          type="button"
          className="link-button login-form-forgot"
          onClick={() => showWarningToast('Please contact your organization lead to reset the password.')}
        >
          Forgot Password?
        </button>
      </LabelledField>
      <ButtonV2 type="primary" label="Sign In" onClick={start} />
      <p className="login-form-terms">
        <RichCatalogueText
          textKey="login.agreeTerms"
          elements={{ terms: <a href={`#${appRoutes.Terms}`} /> }}
        />
      </p>
      <p className="login-form-register">
        Don&apos;t have an account? <a href={`#${appRoutes.Register}`}>Register Here</a>
      </p>
      {busy && <LoadingSpinner />}
    </div>
  );
}
