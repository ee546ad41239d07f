const wholeNumber = (text: string): number | undefined => {
  const value = Number.parseInt(text, 10);
  return Number.isNaN(value) ? undefined : value;
};

/** Minutes written as hours and minutes ("1:30"), or nothing when the text is no such time. */
export function parseHHMMtoMinutes(text: string | null | undefined): number | undefined {
  const pieces = (text ?? '').split(':');
  if (pieces.length !== 2) return undefined;
  const [hours, minutes] = pieces.map(wholeNumber);
  if (hours === undefined || minutes === undefined) return undefined;
  if (hours < 0 || hours > 99 || minutes < 0 || minutes > 59) return undefined;
  return hours * 60 + minutes;
}

export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Whole minutes as "HH:MM"; nothing counts as 0. */
export function formatMinutesToHHMM(minutes: number | null | undefined): string {
  const total = Math.round(Math.abs(minutes ?? 0)) || 0;
  const sign = (minutes ?? 0) < 0 && total > 0 ? '-' : '';
  return `${sign}${twoDigits(Math.trunc(total / 60))}:${twoDigits(total % 60)}`;
}

export const formatMinutesToTime = formatMinutesToHHMM;

/** As "HH:MM", the hours without a leading zero: 90 minutes are "1:30". */
export const formatMinutesToHMM = (minutes: number | null | undefined): string =>
  formatMinutesToHHMM(minutes).replace(/^(-?)0/, '$1');
