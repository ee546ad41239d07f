/** A message to the client, e-mail or WhatsApp, as the task lists it. */
export interface ClientMessage {
  id: number;
  messageTitle: string;
  /** HTML for e-mails. */
  messageBody: string;
  sendTo?: string | null;
  sendOn?: string | null;
  /** 1 scheduled, 2 failed, 3 sent. */
  status: number;
}

export interface NewClientMessage {
  title: string;
  /** HTML of the rich-text editor. */
  body: string;
  /** The client id; the server spells the name this way. */
  clienId: number;
  taskId: number;
  attachmentUrls: string[];
}

export interface NewClientReminder {
  title: string;
  /** The server reads the client id under both names. */
  clienId: number;
  clientId: number;
  taskId: number;
}
