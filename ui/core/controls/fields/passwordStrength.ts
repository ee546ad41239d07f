const CHECKS = [/.{8}/s, /[A-Z]/, /[a-z]/, /[0-9]/, /[!@#$%^&*(),.?":{}|<>]/];

export const STRENGTH_CHECKS = CHECKS.length + 1;

export const holdsUserName = (password: string, username: string | undefined): boolean =>
  Boolean(username) && password.toLowerCase().includes((username ?? '').toLowerCase());

/** One point for each check that the password passes. */
export function passwordStrength(password: string, username?: string) {
  const passed = CHECKS.filter((check) => check.test(password)).length;
  const score = passed + (holdsUserName(password, username) ? 0 : 1);
  if (score <= 2) return { score, label: 'Weak', color: '#ff4757' };
  if (score <= 4) return { score, label: 'Medium', color: '#ffa502' };
  return { score, label: 'Strong', color: '#2ed573' };
}
