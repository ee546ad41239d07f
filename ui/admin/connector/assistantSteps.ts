/*
 * Holds, as plain data, the steps that ConnectInstructions shows for each assistant. The texts are
 * catalogue keys, translated when they are rendered.
 */
import type { TextKey } from '@/catalogue/textKey';
import { asset } from '@/core/files/asset';

/**
 * The record below is typed by this union, so a further name fails to compile until it has its
 * instructions.
 */
export type Assistant = 'claude' | 'chatgpt';

interface Step {
  /**
   * Also the React key of the step, so it must not occur twice within one assistant.
   */
  text: TextKey;
  shot?: { src: string; alt: TextKey };
}

interface Instructions {
  name: TextKey;
  steps: Step[];
  note: TextKey;
}

/**
 * Takes the bare file name: 'chat-connectors' becomes the asset
 * media/connector/chat-connectors.svg.
 */
const shot = (file: string, alt: TextKey) => ({ src: asset(`media/connector/${file}.svg`), alt });

/** How the application is added to each assistant. */
export const mcpAssistants: Record<Assistant, Instructions> = {
  claude: {
    name: 'aiConnector.claudeTab',
    steps: [
      { text: 'aiConnector.claudeStep1' },
      { text: 'aiConnector.claudeStep2' },
      { text: 'aiConnector.claudeStep3', shot: shot('chat-connectors', 'aiConnector.claudeStep3Shot') },
      { text: 'aiConnector.claudeStep4', shot: shot('connector-address', 'aiConnector.claudeStep4Shot') },
      { text: 'aiConnector.claudeStep5', shot: shot('connector-header', 'aiConnector.claudeStep5Shot') },
      { text: 'aiConnector.claudeStep6' },
      { text: 'aiConnector.claudeStep7' },
    ],
    note: 'aiConnector.claudeNote',
  },
  chatgpt: {
    name: 'aiConnector.chatgptTab',
    steps: [
      { text: 'aiConnector.chatgptStep1' },
      { text: 'aiConnector.chatgptStep2' },
      { text: 'aiConnector.chatgptStep3' },
      { text: 'aiConnector.chatgptStep4' },
      { text: 'aiConnector.chatgptStep5' },
      { text: 'aiConnector.chatgptStep6' },
      { text: 'aiConnector.chatgptStep7' },
    ],
    note: 'aiConnector.chatgptNote',
  },
};
