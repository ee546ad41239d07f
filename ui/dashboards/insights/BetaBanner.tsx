/*
 * Shows a notice whose wording comes from the text catalogue, with one mail link per configured
 * feedback address handed over as elements for that text. The addresses serve as React keys, so
 * they have to differ.
 */
import { InfoIcon } from '@/core/controls/icons/InfoIcon';
import { INSIGHTS_FEEDBACK_EMAILS } from '@/core/settings';
import { RichCatalogueText } from '@/core/text/RichCatalogueText';

/** Shows the address that is set, whatever the text around it names. */
const MailLink = ({ address }: { address: string }) => <a href={`mailto:${address}`}>{address}</a>;

export const BetaBanner = () => (
  <aside className="beta-banner">
    <InfoIcon />
    <p>
      <RichCatalogueText
        textKey="insights.betaBanner"
        elements={INSIGHTS_FEEDBACK_EMAILS.map((address) => (
          <MailLink key={address} address={address} />
        ))}
      />
    </p>
  </aside>
);
