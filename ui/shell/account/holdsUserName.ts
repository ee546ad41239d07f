/**
 * Ignores case; without a user name the answer is false.
 */
export const holdsUserName = (password: string, userName: string | undefined): boolean =>
  !!userName && password.toLowerCase().includes(userName.toLowerCase());
