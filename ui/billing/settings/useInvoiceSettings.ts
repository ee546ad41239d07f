import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { COUNTRY_AND_STATE } from '@/core/records/together';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft, type Lay } from '@/core/records/useDraft';
import { emptySettings, newBillingSettings, toForm, type SettingsForm } from './settingsForm';
import type { BillingEntity } from '@/core/types/billingEntity';
import {
  createBillingEntity,
  deleteBillingEntity,
  getBillingEntities,
  saveInvoiceSettings,
} from './invoiceSettingsService';

const drafts = draftsOf<SettingsForm>('settingsDrafts', { together: [COUNTRY_AND_STATE] });

const choose = (list: readonly BillingEntity[] = [], id?: number) =>
  list.find((entity) => entity.id === id) ?? list.find((entity) => entity.isDefault) ?? list[0];

/** The firm's billing companies and the one being edited. Nothing can be edited before they are read. */
export function useInvoiceSettings() {
  const { t } = useTranslation();
  const read = useLatestRead('entities', async () => (await getBillingEntities())?.data);
  // Without the server's list nothing is shown that could be stored over the settings.
  const entities = read.failed ? undefined : read.data;
  const [wanted, setWanted] = useState<number>();
  const [isAdding, setAdding] = useState(false);
  const { busy, run } = useOneAtATime();
  const active = isAdding ? undefined : choose(entities, wanted);
  // Pictures and bank accounts are kept by themselves and stand in the list alone.
  const record = useMemo(() => {
    if (isAdding) return newBillingSettings;
    return entities && (active ? toForm(active) : emptySettings);
  }, [isAdding, entities, active]);
  const draft = useDraft(drafts, isAdding ? 'new' : (active?.id ?? 0), record);
  const form = draft.value ?? emptySettings;
  const isDirty = isAdding || draft.isChanged;
  // A company that is added is there only once it is saved.
  useAskBeforeBack(isAdding);
  const select = (id?: number) => {
    setAdding(false);
    setWanted(id);
  };
  const mayLeave = () => {
    if (isDirty && !window.confirm(t('invoiceSettings.discardUnsavedConfirm'))) return false;
    draft.discard();
    return true;
  };

  const update = async (id: number, lay: Lay<SettingsForm>) => {
    // A firm may begin without any billing company.
    if (!id) return saveInvoiceSettings(lay()!);
    const list = (await getBillingEntities())?.data;
    if (!list) return notSavedUnread();
    // Invoices issued meanwhile have moved the running number on: the old one would be given twice.
    const newest = list.find((one) => one.id === id);
    if (!newest) return notSavedUnread(t('records.gone'));
    const { logoUrl, signatureUrl, bankAccounts } = newest;
    const merged = lay(toForm(newest));
    return merged && saveInvoiceSettings({ ...merged, logoUrl, signatureUrl, bankAccounts });
  };

  const save = () =>
    run(async () => {
      try {
        const add = entities?.length ? createBillingEntity : saveInvoiceSettings;
        const answer = await draft.save({ add, change: update }, replySucceeded);
        const reply = answer?.data;
        if (!succeeded(reply)) {
          const faults = Object.values(reply?.errors ?? {});
          if (faults.length) faults.forEach((texts) => showErrorToast(listErrorMessages(texts).join(' ')));
          else showErrorMessages(reply?.errorMessage, t('invoice.updateErrorToast'));
          // What is stored by now is no change, and typed back it is one.
          if (active && !answer) await read.reload();
          return;
        }
        showSuccessToast(t('invoice.updateSuccessToast'));
        await read.reload();
        if (!isAdding) return;
        // What was typed until the answer came goes on in the company that was stored.
        const id = reply?.model?.id;
        if (id) draft.become(id, (old) => ({ ...old, id }));
        select(id);
      } catch (error) {
        logFailure('Invoice settings could not be saved:', error);
        showErrorToast(t('invoice.errorErrorToast'));
      }
    });

  const remove = (name: string) =>
    run(async () => {
      if (!active || !window.confirm(t('invoiceSettings.deleteBillingCompanyConfirm', { name }))) return;
      const reply = (await deleteBillingEntity(active.id))?.data;
      if (!succeeded(reply)) return showErrorMessages(reply?.errorMessage, t('invoiceSettings.saveFailed'));
      showSuccessToast(t('invoiceSettings.deleted'));
      await read.reload();
      select();
    });

  return {
    entities,
    failed: read.failed,
    reload: read.reload,
    form,
    active,
    activeId: isAdding ? newBillingSettings.id : (active?.id ?? emptySettings.id),
    isAdding,
    isDirty,
    isSaving: busy,
    change: (part: Partial<SettingsForm>) => draft.type((old) => ({ ...old, ...part })),
    /** A picture that was stored for one company, whichever is shown by now. */
    setPicture: (owner: number, change: (entity: BillingEntity) => Partial<BillingEntity>) =>
      read.setData((list) =>
        list?.map((entity) => (entity.id === owner ? { ...entity, ...change(entity) } : entity)),
      ),
    select: (id: number) => {
      if ((isAdding || id !== active?.id) && entities?.some((one) => one.id === id) && mayLeave()) select(id);
    },
    add: () => {
      if (mayLeave()) setAdding(true);
    },
    discard: () => {
      draft.discard();
      if (isAdding) select();
    },
    save: () => void save(),
    remove: (name: string) => void remove(name),
  };
}
