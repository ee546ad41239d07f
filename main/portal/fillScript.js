/**
 * Runs inside the GST portal's login page: fills the saved log-in, and presses the login button once
 * the user has typed the whole CAPTCHA. True when both fields were found.
 */
// eslint-disable-next-line @typescript-eslint/no-unused-vars -- called by the text that the host puts around it
async function fillLoginForm(userName, password, autoSubmit) {
  const CAPTCHA_LENGTH = 6;
  const TRIES = 50;
  const PAUSE_MS = 200;
  window.__vnAutoSubmit = autoSubmit;

  const findField = (id) => document.querySelector(`input#${id}`);
  let nameField, passwordField;
  for (let attempt = 1; ; attempt++) {
    nameField = findField('username');
    passwordField = findField('user_pass');
    if (nameField && passwordField) break;
    if (attempt === TRIES) return false;
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
  fill(nameField, userName);
  fill(passwordField, password);
  if (!window.__vnCaptchaWatch) {
    window.__vnCaptchaWatch = true;
    watchCaptcha();
  }
  if (!visibleCaptcha()) passwordField.focus();
  return true;

  /** Through the element type's own property: the page's scripts watch that one and take the value as typed. */
  function fill(field, value) {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, value);
    field.dispatchEvent(new Event('input', { bubbles: true }));
    field.dispatchEvent(new Event('change', { bubbles: true }));
  }

  function visibleCaptcha() {
    return [...document.querySelectorAll('input[name="captcha"]')].find(
      (field) => field.getClientRects().length > 0,
    );
  }

  function watchCaptcha() {
    const focusCaptcha = () => {
      const field = visibleCaptcha();
      field?.focus();
      return field !== undefined;
    };
    if (!focusCaptcha()) {
      const observer = new MutationObserver(() => focusCaptcha() && observer.disconnect());
      observer.observe(document.body, { childList: true, subtree: true });
    }

    let armed = true;
    document.addEventListener(
      'input',
      ({ target: field }) => {
        if (!(field instanceof HTMLInputElement) || field.name !== 'captcha') return;
        const needed = field.maxLength > 0 ? field.maxLength : CAPTCHA_LENGTH;
        if (field.value.trim().length < needed) armed = true;
        else if (window.__vnAutoSubmit && armed) {
          armed = false;
          const form = field.form ?? document.getElementById('loginform');
          form?.querySelector('button[type="submit"], input[type="submit"]')?.click();
        }
      },
      true,
    );
  }
}
