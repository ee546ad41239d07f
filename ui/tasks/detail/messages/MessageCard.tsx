/*
 * Draws one message to a client as a card with recipient, date, status, title and body. The card
 * holds no state and sends nothing itself: its button hands the whole message object to the
 * parent's onSendAgain. Since it is memoised, a parent that passes a new callback at each drawing
 * makes each card draw again.
 */
import { useTranslation } from 'react-i18next';
import { memo } from 'react';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { StatusPill, type StatusPillType } from '@/core/controls/display/StatusPills';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { FormattedText } from '@/core/text/FormattedText';
import type { ClientMessage } from '@/core/types/clientMessage';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { WhatsAppIcon } from '@/core/controls/icons/WhatsAppIcon';

/**
 * Looked up by the message's numeric status. A status of 3 gives the success pill "Sent"; a number
 * without an entry, say 9, yields undefined and falls back to UNKNOWN where the pill is drawn.
 */
const STATES: Readonly<Record<number, { type: StatusPillType; label: string }>> = {
  1: { type: 'warning', label: 'Scheduled' },
  2: { type: 'danger', label: 'Failed' },
  3: { type: 'success', label: 'Sent' },
};
const UNKNOWN = { type: 'secondary', label: 'Unknown' } as const;

interface Props {
  message: ClientMessage;
  onSendAgain: (message: ClientMessage) => void;
}

/** One message to the client. */
export const MessageCard = memo(function MessageCard({ message, onSendAgain }: Props) {
  const { t } = useTranslation();
  // An empty sendTo is shown as "Unknown", and without sendOn both date elements are left out.
  const { sendTo, sendOn, status, messageTitle, messageBody } = message;
  return (
    <article className="message-card">
      <header className="message-card-head">
        <UserHeadShot name={sendTo} />
        <span className="message-card-to">
          <b>{sendTo || 'Unknown'}</b>
          {sendOn && <span className="message-card-date"> sent on {localDateFormat(toInstant(sendOn))}</span>}
        </span>
        <IconButton title={t('buttons.sendViaWhatsApp')} onClick={() => onSendAgain(message)}>
          <WhatsAppIcon />
        </IconButton>
        <StatusPill {...(STATES[status] ?? UNKNOWN)} />
      </header>
      <div className="message-card-body">
        <h3 className="message-card-title">{messageTitle}</h3>
        <FormattedText html={messageBody} />
        {sendOn && <time className="message-card-date">{localDateFormat(toInstant(sendOn))}</time>}
      </div>
    </article>
  );
});
