import { Text, type TextProps } from '@react-pdf/renderer';
import type { PropsWithChildren } from 'react';
import { breakWordsOver } from './pdfFonts';

interface Props extends PropsWithChildren<TextProps> {
  /** Words with more letters than this can be broken anywhere. */
  longestWord?: number;
}

/**
 * A text that is broken at its blanks. Left alone, the renderer also ends a line wherever font or script change: a full
 * stop would begin the next one, or a bracket be left behind.
 */
export function PdfText({ longestWord = 30, ...props }: Props) {
  const breakWord = breakWordsOver(longestWord);
  return (
    <Text
      // Only a break that would write a hyphen can be forbidden.
      hyphenationPenalty={Infinity}
      hyphenationCallback={(word) => {
        const parts = breakWord(word);
        return [...parts.slice(0, -1), { ...parts.at(-1)!, hyphen: '-' }];
      }}
      {...props}
    />
  );
}
