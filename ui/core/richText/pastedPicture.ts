import i18next from 'i18next';
import { createContext, useContext } from 'react';
import { showWarningToast } from '../feedback/toasts';

/** Takes pictures that are pasted into a text: they are documents, not part of its words. */
export const PastedPictureContext = createContext<(pictures: File[]) => void>(() =>
  showWarningToast(i18next.t('records.picturesLeftOut')),
);

export const usePastedPictures = () => useContext(PastedPictureContext);

/** The pictures that a copied text holds in itself. */
export const pictureFiles = (html: string): File[] =>
  [...html.matchAll(/<img[^>]*?\ssrc=["']data:image\/(png|jpe?g|gif|webp);base64,([^"']+)["']/gi)].map(
    ([, kind = '', data = ''], at) => {
      const bytes = Uint8Array.from(atob(data.replace(/\s/g, '')), (letter) => letter.charCodeAt(0));
      return new File([bytes], `picture-${at + 1}.${kind}`, { type: `image/${kind}` });
    },
  );
