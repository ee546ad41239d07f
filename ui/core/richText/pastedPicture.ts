import { createContext, useContext } from 'react';
import { showWarningToast } from '../feedback/toasts';

/** Takes pictures that are pasted into a text: they are documents, not part of its words. */
export const PastedPictureContext = createContext<(pictures: File[]) => void>(() =>
  showWarningToast('Pictures can not be put into this text. Please add them as documents.'),
);

export const usePastedPictures = () => useContext(PastedPictureContext);
