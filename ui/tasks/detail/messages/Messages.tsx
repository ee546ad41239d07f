/*
 * Shows the messages of a task's client by type and offers three ways to write: a WhatsApp chat,
 * an e-mail popup and a scheduled reminder. The list comes from useMessageLog, which holds the
 * chosen type and reads it again after an e-mail or a reminder went through. Chats are opened in a
 * new window from the client's mobile number, while reminders go to the server under a request id
 * that survives failed attempts.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { saveClientReminder } from './clientMessageService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { requestIdOf } from '@/core/http/requestIdOf';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { getUserCompanyName } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { ClientMessage } from '@/core/types/clientMessage';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { EmailPopup } from './EmailPopup';
import { MessageCard } from './MessageCard';
import { useMessageLog, type MessageType } from './useMessageLog';
import { WhatsAppIcon } from '@/core/controls/icons/WhatsAppIcon';
import { chatAddress } from '@/core/text/chatAddress';
import { plainMessage, reminderText } from './whatsAppText';
import './Messages.css';

const TYPES: { value: MessageType; label: string }[] = [
  { value: 'email', label: 'Email' },
  { value: 'whatsapp', label: 'WhatsApp' },
];

interface Props {
  taskId?: number;
  clientId?: number | null;
  taskTitle?: string;
  /** Used in place of the one that the lookups hold. */
  client?: Client;
}

/** What went to the task's client, and the ways to write again. */
export function Messages({ taskId, clientId, taskTitle, client: givenClient }: Props) {
  const { t } = useTranslation();
  const { clients } = useTaskLookups();
  // A client given by the parent wins over the lookups. With neither a given client nor a matching
  // id the result is undefined, and the rest copes with that: the chat reports a missing number
  // and the reminder text uses an empty name.
  const client = useMemo(
    () => givenClient ?? (clientId ? clients.find(({ id }) => id === clientId) : undefined),
    [givenClient, clients, clientId],
  );
  const log = useMessageLog(taskId);
  // The flag disables the reminder button while a request is under way, and sending goes through
  // run, so that a double click doesn't schedule two reminders.
  const { busy: isReminding, run: remindOnce } = useOneAtATime();
  /** The same one until it is known to be scheduled. */
  const [reminder, setReminder] = useState({});

  const mobile = client?.mobile;
  // Depends on the mobile number alone, so it stays the same function while that number does. That
  // keeps sendAgain stable too, and with it the memoised message cards.
  const openChat = useCallback(
    (text: string) => {
      // Without a usable number there is no address, and the user gets an error in place of an
      // empty window.
      const address = chatAddress(mobile, text);
      if (address) window.open(address, '_blank', 'noopener,noreferrer');
      else showErrorToast('Client contact number not found');
    },
    [mobile],
  );
  // Sending again opens a chat with the message as plain text; nothing is posted to the server, so
  // the log isn't reloaded.
  const sendAgain = useCallback((message: ClientMessage) => openChat(plainMessage(message)), [openChat]);

  const sendReminder = () =>
    remindOnce(async () => {
      // Both ids are needed, and 0 counts as missing too. The return happens before a request id
      // is asked for, so the pending reminder is left as it was.
      if (!clientId || !taskId) return showErrorToast('Client ID is required to send a reminder');
      const title = taskTitle || 'Reminder';
      const request = { title, clienId: clientId, clientId, taskId };
      // The id is tied to the reminder object and the request. After a lost answer, a second press
      // passes the same object with the same content and so repeats the id.
      const reply = await saveClientReminder(request, requestIdOf(reminder, request));
      // Compared with true, so a missing reply or an empty body counts as a failure as well.
      // Returning here leaves the reminder object in place for the next attempt.
      if (reply?.data?.success !== true) {
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to schedule reminder');
      }
      showSuccessToast('Reminder email successfully scheduled');
      // A new object stands for a new reminder: the next press gets another id and is meant as a
      // second reminder. Done before a confirmed success, it would turn a retry into a duplicate.
      setReminder({});
      void log.reload();
    });

  return (
    <>
      <TabHeading text={t('messages.clientMessages')}>
        <div className="messages-actions">
          <IconButton
            title={t('buttons.sendViaWhatsApp')}
            onClick={() =>
              openChat(reminderText(getUserCompanyName() ?? '', client?.name ?? '', taskTitle ?? ''))
            }
          >
            <WhatsAppIcon />
          </IconButton>
          {taskId && clientId ? (
            <EmailPopup
              key={taskId}
              taskId={taskId}
              clientId={clientId}
              taskTitle={taskTitle}
              onEmailSent={log.reload}
            />
          ) : null}
          <button
            type="button"
            className="button button-outline-primary"
            disabled={isReminding}
            onClick={() => void sendReminder()}
          >
            {t('messages.sendReminder')}
          </button>
        </div>
      </TabHeading>
      <div className="messages-type">
        <DropdownV2
          id="message-type"
          ariaLabel={t('columnDefs.type')}
          data={TYPES}
          currentValue={log.type}
          onValueChange={({ value }) => log.choose(value)}
        />
      </div>
      {log.loading && !log.data && (
        <p className="messages-loading tab-read-waiting">{t('records.loadingMessages')}</p>
      )}
      {!log.loading && <TabReadState read={log} />}
      {log.data?.length === 0 && !log.loading && <p className="empty-state">No {log.type} messages found</p>}
      {log.data?.map((message) => (
        <MessageCard key={message.id} message={message} onSendAgain={sendAgain} />
      ))}
    </>
  );
}
