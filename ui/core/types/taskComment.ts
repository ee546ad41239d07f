type CommentContentType = 'text' | 'audio';

export interface TaskComment {
  id: number;
  taskId?: number;
  /** Text with mention markup or HTML; for a voice note the address of the recording. */
  comment: string;
  /** The author's login name. */
  commentedBy: string;
  createdDate: string;
  /** Anything but "audio" is a text. */
  contentType?: CommentContentType | null;
}

export interface NewTaskComment {
  taskId: number;
  comment: string;
  commentedBy: string;
  /** Now, ISO text in UTC. */
  createdDate: string;
  contentType: CommentContentType;
  /** Text comments only. */
  mentionedUserIds?: number[];
}

/** Reply of the voice-note upload. */
export interface AudioUploadReply {
  url: string;
}
