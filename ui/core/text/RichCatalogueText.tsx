import type { TFunction } from 'i18next';
import type { FC, ReactElement } from 'react';
import { Trans, useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';

interface Props {
  textKey: TextKey;
  /** The element of each tag in the text: by name, or a list for the numbered tags. */
  elements: Readonly<Record<string, ReactElement>> | readonly ReactElement[];
  /** What its placeholders stand for. */
  values?: Readonly<Record<string, string | number>>;
}

// The library's own props work out a type for every key at once, which the compiler gives up on.
const TaggedText = Trans as unknown as FC<{
  t: TFunction;
  i18nKey: TextKey;
  components: Props['elements'];
  values?: Props['values'];
}>;

/** A catalogue text whose tagged stretches are drawn as elements, such as a link inside a sentence. */
export function RichCatalogueText({ textKey, elements, values }: Props) {
  const { t } = useTranslation();
  return <TaggedText t={t} i18nKey={textKey} components={elements} values={values} />;
}
