import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { showWarningToast } from '../feedback/toasts';

/** The browser refuses to read a file that was changed or moved since it was chosen. */
async function isReadable(file: File): Promise<boolean> {
  try {
    await file.slice(0, 1).arrayBuffer();
    return true;
  } catch (error) {
    return !(error instanceof DOMException);
  }
}

/** For a file input from which a button sends: `take` gives the file, or says what to do first. */
export function useChosenFile(noFileText: string) {
  const { t } = useTranslation();
  const field = useRef<HTMLInputElement>(null);
  const clear = () => {
    if (field.current) field.current.value = '';
  };
  const take = async (): Promise<File | undefined> => {
    // From the input itself: it says nothing when the same file is chosen again after a correction.
    const file = field.current?.files?.[0];
    if (file && (await isReadable(file))) return file;
    showWarningToast(file ? t('records.fileChanged') : noFileText);
    clear();
    field.current?.focus();
    return undefined;
  };
  return { field, take, clear };
}
