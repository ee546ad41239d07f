/*
 * Asks for a key's name and lifetime, then shows the key once it has been created. Which of the
 * two views appears depends on createdKey alone: the parent sets it after onCreate has succeeded,
 * and the dialog changes over without closing. Name and days live here, the request and its result
 * with the parent. Both views share the line that tells when the key expires.
 */
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { showErrorToast } from '@/core/feedback/toasts';
import { localDateFormat } from '@/core/format/dates';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import type { CreatedKey } from './connectorKeyService';
import { CopyField } from './CopyField';
import { EXPIRY_DAY_OPTIONS, expiryFromDays } from './keyExpiry';

interface Props {
  isSaving: boolean;
  /** Shown until the dialog closes, then never again. */
  createdKey?: CreatedKey;
  onCreate: (name: string, expiresOn: Date | null) => void;
  onClose: () => void;
}

export function NewKeyDialog({ isSaving, createdKey, onCreate, onClose }: Props) {
  const { t } = useTranslation();
  // Ties the label to the name input, lets create find that input to focus it, and is the stem of
  // the dropdown's id.
  const id = useId();
  const [name, setName] = useState('');
  // 0 is the choice without expiry, so a key never expires unless the user picks a number of days.
  const [days, setDays] = useState(0);
  // The new key is shown this once.
  useAskBeforeBack(Boolean(createdKey));
  // Once the key exists, the date in the reply counts; before that it is a forecast from the
  // chosen days. With 30 days on 10 March it shows 9 April.
  const expiresOn = createdKey ? createdKey.expiresOn : expiryFromDays(days);
  const preview = (
    <p className="connector-note">
      {expiresOn
        ? t('aiConnector.expiryPreview', { date: localDateFormat(expiresOn) })
        : t('aiConnector.expiryNeverPreview')}
    </p>
  );

  // Works out the expiry anew instead of taking the previewed one, so the days count from the
  // moment of creation even if the dialog stood open past midnight.
  const create = () => {
    // The button is disabled while saving, but Enter in the name field comes here without it.
    if (isSaving) return;
    // A name of nothing but spaces counts as empty; otherwise it is passed on trimmed.
    if (!name.trim()) {
      showErrorToast(t('aiConnector.keyNameRequired'));
      document.getElementById(id)?.focus();
    } else onCreate(name.trim(), expiryFromDays(days));
  };

  if (createdKey) {
    return (
      <ModalPopupV2 title={t('aiConnector.createdModalTitle')} onCancelClick={onClose} hideOk>
        <div className="connector-dialog">
          <p className="notice is-warning" role="alert">
            {t('aiConnector.createdWarning')}
          </p>
          <CopyField label={t('aiConnector.yourKeyLabel')} value={createdKey.apiKey} />
          {preview}
          <p>{t('aiConnector.createdNext')}</p>
          <button type="button" className="button button-primary" onClick={onClose}>
            {t('aiConnector.createdDone')}
          </button>
        </div>
      </ModalPopupV2>
    );
  }
  return (
    <ModalPopupV2 title={t('aiConnector.createModalTitle')} onCancelClick={onClose} hideOk>
      <div className="connector-dialog">
        <LabelledField label={t('aiConnector.keyNameLabel')} htmlFor={id}>
          <InputV2
            id={id}
            value={name}
            placeHolder={t('aiConnector.keyNamePlaceholder')}
            autoComplete="off"
            onChange={({ target }) => setName(target.value)}
            onKeyDown={({ key, nativeEvent }) => {
              // While an input method is composing, Enter confirms the characters and must not
              // create the key.
              if (key === 'Enter' && !nativeEvent.isComposing) create();
            }}
          />
          <p className="connector-note">{t('aiConnector.keyNameHint')}</p>
        </LabelledField>
        <LabelledField label={t('aiConnector.expiryLabel')} htmlFor={`${id}-expiry`}>
          <BasicDropdownV2
            id={`${id}-expiry`}
            data={EXPIRY_DAY_OPTIONS.map((value) => ({
              value,
              label: value ? t('aiConnector.expiryDays', { days: value }) : t('aiConnector.expiryNever'),
            }))}
            currentValue={days}
            onValueChange={({ target }) => setDays(Number(target.value))}
          />
        </LabelledField>
        {preview}
        <button type="button" className="button button-primary" disabled={isSaving} onClick={create}>
          {t(isSaving ? 'aiConnector.creating' : 'aiConnector.create')}
        </button>
      </div>
    </ModalPopupV2>
  );
}
