/*
 * Lays out the connector page: example questions, three numbered steps and some facts. One
 * useConnectorKeys instance is held here and shared, so the key list in step 1 and the dialog for
 * a new key work on the same state. The button of step 1 opens the dialog, the dialog's create
 * call goes to the hook, and the key that comes back returns to the dialog as a prop. Closing the
 * dialog also drops that key.
 */
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { StatusPill } from '@/core/controls/display/StatusPills';
import { RecordHead } from '@/core/records/RecordHead';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { ApiKeyList } from './ApiKeyList';
import { ConnectInstructions } from './ConnectInstructions';
import { getMcpServerUrl } from './connectorKeyService';
import { NewKeyDialog } from './NewKeyDialog';
import { useConnectorKeys } from './useConnectorKeys';
import './AiConnectorSettings.css';

/**
 * Kept outside the component, so the same array is passed at each render.
 */
const mayCreate = [permissions.create, permissions.edit];

interface StepProps {
  number: number;
  title: string;
  hint: string;
  action?: ReactNode;
  children?: ReactNode;
}

/**
 * The action sits in the header beside the title, the children below it. Both may be left out, as
 * step 3 does.
 */
const StepCard = ({ number, title, hint, action, children }: StepProps) => (
  <section className="card connector-step">
    <header>
      <span className="connector-step-number">{number}</span>
      <div>
        <h2>{title}</h2>
        <p>{hint}</p>
      </div>
      {action}
    </header>
    {children}
  </section>
);

/** Connects an AI assistant to the firm's data: its keys, and how to add it, step by step. */
export function AiConnectorSettings() {
  const { t } = useTranslation();
  const keys = useConnectorKeys();
  // The dialog is mounted only while this is true, so a reopened one starts with an empty name and
  // the default expiry.
  const [isOpen, setOpen] = useState(false);
  // The hook outlives the dialog, so hiding it is not enough: without forgetCreated the next
  // opening would show the old key again instead of the form.
  const close = () => {
    setOpen(false);
    keys.forgetCreated();
  };
  // The translated texts serve as React keys in the list below, so no two of them may read the
  // same; this goes for the facts too.
  const examples = [
    t('aiConnector.example1'),
    t('aiConnector.example2'),
    t('aiConnector.example3'),
    t('aiConnector.example4'),
  ];
  const facts = [
    t('aiConnector.fact1'),
    t('aiConnector.fact2'),
    t('aiConnector.fact3'),
    t('aiConnector.fact4'),
  ];

  return (
    <section className="connector">
      <RecordHead title={t('aiConnector.title')} description={t('aiConnector.subtitle')}>
        <StatusPill type="success" label={t('aiConnector.readOnlyBadge')} />
      </RecordHead>
      <section className="connector-examples">
        <h2>{t('aiConnector.examplesTitle')}</h2>
        <ul>
          {examples.map((example) => (
            <li key={example}>{example}</li>
          ))}
        </ul>
      </section>
      <StepCard
        number={1}
        title={t('aiConnector.step1Title')}
        hint={t('aiConnector.step1Hint')}
        action={
          <AccessInlineButton
            featureCode={features.Company}
            permission={mayCreate}
            hasLegacyPermission={isAdmin()}
            className="button button-primary"
            onClick={() => setOpen(true)}
          >
            {t('aiConnector.createKey')}
          </AccessInlineButton>
        }
      >
        <ApiKeyList read={keys.list} onRevoke={keys.revoke} />
      </StepCard>
      <StepCard number={2} title={t('aiConnector.step2Title')} hint={t('aiConnector.step2Hint')}>
        <ConnectInstructions serverUrl={getMcpServerUrl()} />
      </StepCard>
      <StepCard number={3} title={t('aiConnector.step3Title')} hint={t('aiConnector.step3Hint')} />
      <section className="connector-facts">
        <h2>{t('aiConnector.factsTitle')}</h2>
        <ul>
          {facts.map((fact) => (
            <li key={fact}>{fact}</li>
          ))}
        </ul>
      </section>
      {isOpen && (
        <NewKeyDialog
          isSaving={keys.isCreating}
          createdKey={keys.created}
          onCreate={keys.create}
          onClose={close}
        />
      )}
    </section>
  );
}
