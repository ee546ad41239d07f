import { useEffect, useState } from 'react';
import { getClientMessages, getClientWhatsappMessages } from './clientMessageService';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';

export type MessageType = 'email' | 'whatsapp';

function useMessages(taskId: number | undefined, type: MessageType) {
  const read = type === 'email' ? getClientMessages : getClientWhatsappMessages;
  const log = useLatestRead(taskId, async () => (await read(taskId!))?.data);
  const { failed } = log;
  useEffect(() => {
    if (failed) showErrorToast(`Failed to load ${type} messages`);
  }, [failed, type]);
  return log;
}

/** The messages of a task, one list for each type; a list is read when its type is chosen. */
export function useMessageLog(taskId: number | undefined) {
  const [type, setType] = useState<MessageType>('email');
  const [isWhatsappWanted, setWhatsappWanted] = useState(false);
  const logs = {
    email: useMessages(taskId, 'email'),
    whatsapp: useMessages(isWhatsappWanted ? taskId : undefined, 'whatsapp'),
  };

  const choose = (next: MessageType) => {
    if (next === type) return;
    setType(next);
    // The first choice starts the read by itself; a reload would read twice.
    if (next === 'whatsapp' && !isWhatsappWanted) setWhatsappWanted(true);
    else void logs[next].reload();
  };
  return { ...logs[type], type, choose, emails: logs.email.data };
}
