const isNumber = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof HTMLInputElement && target.type === 'number';

const BOXES = ':scope > input:is([type="number"], [inputmode="numeric"])';

/** "2:45" is written over both boxes of a time: in that of the hours alone it would count as 245 of them, or as none. */
function goToMinutes(event: KeyboardEvent): void {
  const hours = event.target as Element;
  const [first, minutes, other] = hours.parentElement?.querySelectorAll<HTMLInputElement>(BOXES) ?? [];
  if (event.key !== ':' || first !== hours || !minutes || other) return;
  event.preventDefault();
  minutes.focus();
  minutes.select();
}

/**
 * In "Rs. 1,500/-" the browser would take the point and the dash for the number's own, and of two cells of a
 * spreadsheet make one number.
 */
function pasteAmount(event: ClipboardEvent): void {
  const text = event.clipboardData?.getData('text').trim() ?? '';
  const [cell = ''] = text.split(/[\t\r\n]/);
  const amount = /-?\d+(\.\d+)?/.exec(cell.replace(/[,\s]/g, ''))?.[0];
  if (!isNumber(event.target) || !amount || !Number.isNaN(Number(text))) return;
  event.preventDefault();
  document.execCommand('insertText', false, amount);
}

/**
 * The wheel scrolls past a number field, and the arrows up and down go past it; in the one that has the focus the
 * browser would also change the number.
 */
export function keepTypedNumbers(): void {
  const keepFromWheel = ({ target }: Event) => {
    if (!isNumber(target) || target.readOnly) return;
    target.readOnly = true;
    // The browser has gone past it by then; whoever was typing types on.
    setTimeout(() => (target.readOnly = false));
  };
  let formerKey = '';
  const keep = (event: KeyboardEvent) => {
    const { target, key } = event;
    // With the dash of a typed "1500/-" the browser would take the whole amount for none.
    const isEndOfAmount = formerKey === '/' && key === '-';
    formerKey = key;
    if (isNumber(target) && (key === 'ArrowUp' || key === 'ArrowDown' || isEndOfAmount))
      event.preventDefault();
  };
  document.addEventListener('wheel', keepFromWheel, { capture: true, passive: true });
  document.addEventListener('keydown', keep, true);
  document.addEventListener('keydown', goToMinutes, true);
  document.addEventListener('paste', pasteAmount);
}
