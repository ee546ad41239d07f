/*
 * Shows how to add the server address to the chosen assistant. The chosen name picks the steps and
 * the note from mcpAssistants, while the address to copy is the same for both. A click on a step's
 * screenshot puts it into local state, which opens it enlarged in a dialog until that is
 * cancelled.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { mcpAssistants, type Assistant } from './assistantSteps';
import { CopyField } from './CopyField';

/**
 * Object.keys is typed as string[], hence the cast. The buttons follow the order in which
 * mcpAssistants declares its entries.
 */
const assistants = Object.keys(mcpAssistants) as Assistant[];

export function ConnectInstructions({ serverUrl }: { serverUrl: string }) {
  const { t } = useTranslation();
  const [assistant, setAssistant] = useState<Assistant>('claude');
  // Undefined means that no dialog is open.
  const [enlarged, setEnlarged] = useState<{ src: string; alt: string }>();
  const { steps, note } = mcpAssistants[assistant];
  return (
    <>
      <div className="connector-assistants">
        {assistants.map((one) => (
          <button
            key={one}
            type="button"
            className="button button-outline-primary"
            aria-pressed={one === assistant}
            onClick={() => setAssistant(one)}
          >
            {t(mcpAssistants[one].name)}
          </button>
        ))}
      </div>
      <CopyField
        label={t('aiConnector.serverUrlLabel')}
        value={serverUrl}
        hint={t('aiConnector.serverUrlHint')}
      />
      <ol className="connector-steps">
        {steps.map(({ text, shot }) => (
          <li key={text}>
            {t(text)}
            {shot && (
              <a
                href={shot.src}
                target="_blank"
                rel="noreferrer"
                title={t('aiConnector.screenshotEnlarge')}
                onClick={(event) => {
                  // The desktop window opens no window for files of the application.
                  event.preventDefault();
                  // The alt text is translated here because it becomes the dialog's title; the
                  // enlarged image can then leave its own alt empty without the description being
                  // lost.
                  setEnlarged({ src: shot.src, alt: t(shot.alt) });
                }}
              >
                <img src={shot.src} alt={t(shot.alt)} />
              </a>
            )}
          </li>
        ))}
      </ol>
      <p className="connector-note">{t(note)}</p>
      {enlarged && (
        <ModalPopupV2 title={enlarged.alt} onCancelClick={() => setEnlarged(undefined)} hideOk>
          <img className="connector-enlarged" src={enlarged.src} alt="" />
        </ModalPopupV2>
      )}
    </>
  );
}
