import type { Random } from './random';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const SIGNS = `0123456789${LETTERS}`;

/** Fourth letter: kind of holder; fifth: first letter of the name. */
export function makePan(random: Random, name: string): string {
  const letters = () => random.pick([...LETTERS]);
  const initial = /[A-Za-z]/.exec(name)?.[0]?.toUpperCase() ?? 'S';
  const kind = name.includes('Private') ? 'C' : name.includes('LLP') || name.includes('&') ? 'F' : 'P';
  return `${letters()}${letters()}${letters()}${kind}${initial}${random.int(1000, 9999)}${letters()}`;
}

/** State code, PAN, entity number, "Z" and the check sign. */
export function makeGstin(stateId: number, pan: string): string {
  const body = `${String(stateId).padStart(2, '0')}${pan}1Z`;
  const sum = [...body].reduce((total, sign, i) => {
    const product = SIGNS.indexOf(sign) * (i % 2 ? 2 : 1);
    return total + Math.floor(product / 36) + (product % 36);
  }, 0);
  return body + SIGNS[(36 - (sum % 36)) % 36];
}
