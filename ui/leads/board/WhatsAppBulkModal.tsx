/*
 * Lets the user write one template and then go through the chosen leads, seeing each message
 * before it is opened in WhatsApp. `position` steers the two steps: undefined shows the text box,
 * a number shows the preview for that lead. Sending opens a chat window first and then logs the
 * message through `onSaveActivity`. It doesn't move on to the next lead; the user does that.
 */
import { useId, useState, type MouseEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { DialogLayer } from '@/core/controls/dialogs/DialogLayer';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { WhatsAppIcon } from '@/core/controls/icons/WhatsAppIcon';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { chatAddress } from '@/core/text/chatAddress';
import type { Lead } from '@/core/types/lead';
import './WhatsAppBulkModal.css';

interface Props {
  /**
   * Their order is the order of the preview, as `position` is an index into this list.
   */
  selectedLeads: readonly Lead[];
  onClose: () => void;
  /** Logs the message as an activity; resolves when that has ended, well or not. */
  onSaveActivity: (leadId: number, message: string, requestId: string) => Promise<void>;
}

/**
 * Lives outside the component, so it is shared by all its mounts.
 */
const begunMessages = draftsOf<{ template: string }>('whatsApp');

/**
 * Opened when `chatAddress` gives no address for the lead's number; the message isn't in this
 * link.
 */
const WEB_START = 'https://web.whatsapp.com/';
/**
 * Matched exactly, so a spelling with spaces or capitals stays in the text as typed.
 */
const NAME = '{{name}}';

/**
 * Splitting and joining replaces every placeholder and takes the name literally, where `replace`
 * would give a `$&` in it a special meaning. 'Hi {{name}}!' becomes 'Hi Ann!' for Ann and 'Hi !'
 * for a lead without a name.
 */
export const resolveMessage = (template: string, { name }: Pick<Lead, 'name'>): string =>
  template.split(NAME).join(name ?? '');

/** One message, written once and handed to WhatsApp for each lead by name. */
export function WhatsAppBulkModal({ selectedLeads, onClose, onSaveActivity }: Props) {
  const { t } = useTranslation();
  // The draft holds the template, not the finished messages, so one text serves every lead.
  const draft = useStartedDraft(begunMessages, 'new', () => ({ template: '' }));
  const { template } = draft.value;
  /** The lead whose message is shown; none while the message is written. */
  const [position, setPosition] = useState<number>();
  // Disables the send button until the current run has ended, its logging included.
  const { busy: isSending, run } = useOneAtATime();
  const close = draft.closeWith(onClose);
  const titleId = useId();
  const count = selectedLeads.length;
  // Also undefined if the list has become shorter than `position`; the text box is then shown
  // again.
  const lead = position === undefined ? undefined : selectedLeads[position];

  // All leads share one draft, so the lead's id is added to the request id: with a request id of
  // 'r', leads 4 and 9 are logged under 'r 4' and 'r 9'. Without it their activities would carry
  // the same id.
  const openWhatsApp = (to: Lead) =>
    void run(async () => {
      // Worked out once, so the text handed to WhatsApp and the text logged are the same.
      const message = resolveMessage(template, to);
      // At once: some seconds after the click a browser opens no window any more.
      window.open(chatAddress(to.mobile, message) ?? WEB_START, '_blank', 'noopener,noreferrer');
      // Once a message has gone out, the text has done its work.
      await draft.save(
        { add: (_, requestId) => onSaveActivity(to.id, message, `${requestId} ${to.id}`) },
        () => true,
      );
    });
  // The handler sits on the page around the box and also receives presses that bubble up from
  // inside. Only a press on the page itself has equal targets, so pressing in the box doesn't
  // close it.
  const closeOutside = (event: MouseEvent) => event.target === event.currentTarget && close();

  // Position 0 is falsy, and the back button relies on that: from 2 it goes to 1, from 0 to
  // undefined and so back to writing. The preview opens only with a text that isn't blank and at
  // least one lead, so index 0 exists at that moment.
  return (
    <DialogLayer className="whatsapp-bulk" boxClassName="whatsapp-bulk-frame" labelledBy={titleId}>
      <div className="whatsapp-bulk-page" onPointerDown={closeOutside}>
        <div className="whatsapp-bulk-box">
          <header>
            <WhatsAppIcon />
            <h2 id={titleId}>
              {lead ? `Preview — ${(position ?? 0) + 1} / ${count}` : t('buttons.bulkWhatsApp')}
            </h2>
            <button
              type="button"
              className="icon-button"
              aria-label={t('common.close')}
              onClick={() => close()}
            >
              <CrossIcon />
            </button>
          </header>
          {lead ? (
            <>
              <div className="dialog-body whatsapp-bulk-body">
                <p>
                  <b>{lead.name}</b>{' '}
                  {lead.mobile && <span className="whatsapp-bulk-muted">{lead.mobile}</span>}
                </p>
                {!lead.mobile && <p className="whatsapp-bulk-warning">{t('buttons.noMobile')}</p>}
                <p className="whatsapp-bulk-bubble">{resolveMessage(template, lead)}</p>
              </div>
              <footer className="dialog-footer">
                <button
                  type="button"
                  className="button button-outline-primary"
                  onClick={() => setPosition(position ? position - 1 : undefined)}
                >
                  {position ? t('buttons.previousLead') : t('taskListTour.prevBtn')}
                </button>
                <button
                  type="button"
                  className="button whatsapp-bulk-send"
                  disabled={isSending}
                  onClick={() => openWhatsApp(lead)}
                >
                  <WhatsAppIcon />
                  {t('buttons.sendOnWhatsApp')}
                </button>
                {(position ?? 0) < count - 1 ? (
                  <button
                    type="button"
                    className="button button-outline-primary"
                    onClick={() => setPosition((position ?? 0) + 1)}
                  >
                    {t('taskListTour.nextBtn')}
                  </button>
                ) : (
                  <button type="button" className="button button-outline-primary" onClick={onClose}>
                    {t('taskListTour.doneBtn')}
                  </button>
                )}
              </footer>
            </>
          ) : (
            <>
              <div className="dialog-body whatsapp-bulk-body">
                <p>
                  Write your message. Use <code>{NAME}</code> as a placeholder — it will be replaced with each
                  lead&apos;s name.
                </p>
                <textarea
                  className="form-control"
                  rows={6}
                  autoFocus
                  aria-label={t('spoken.message')}
                  placeholder={`Hi ${NAME}, just wanted to follow up…`}
                  value={template}
                  onChange={({ target }) => draft.type(() => ({ template: target.value }))}
                />
                <p className="whatsapp-bulk-muted">{t('buttons.leadsSelected', { number: count })}</p>
              </div>
              <footer className="dialog-footer">
                <button type="button" className="button button-outline-primary" onClick={() => close()}>
                  {t('common.cancel')}
                </button>
                <button
                  type="button"
                  className="button button-primary"
                  disabled={!template.trim() || count === 0}
                  onClick={() => setPosition(0)}
                >
                  {t('buttons.previewMessages')}
                </button>
              </footer>
            </>
          )}
        </div>
      </div>
    </DialogLayer>
  );
}
