import { noteChange } from './changesUnderWay';

/** The change of each record that was sent last and is still under way. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Sends the changes of one record one after another. Two at a time can reach the server the other way round, and what
 * the user chose first would be what stays.
 */
export function inTurn<R>(record: string, send: () => Promise<R>): Promise<R> {
  const before = underWay.get(record);
  const sent = noteChange(before ? before.then(send, send) : send());
  underWay.set(record, sent);
  const leave = () => {
    if (underWay.get(record) === sent) underWay.delete(record);
  };
  sent.then(leave, leave);
  return sent;
}
