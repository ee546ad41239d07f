import { hostFile } from '../platform/hostFile';

const SOURCE = hostFile('portal/fillScript.js').toString();

/** The log-in goes in as quoted literals: no character of it can change the script. */
export function buildFillScript(userName: string, password: string, autoSubmit: boolean): string {
  const [name, secret] = [userName, password].map((text) => JSON.stringify(text));
  return `(() => {\n${SOURCE}\nreturn fillLoginForm(${name}, ${secret}, ${autoSubmit});\n})()`;
}
