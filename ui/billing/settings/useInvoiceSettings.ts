import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { COUNTRY_AND_STATE } from '@/core/records/changesOf';
import { sendOver } from '@/core/records/sendOver';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { begunForms, useBegunForm, useToldOfChangesBack } from '@/core/records/useBegunForm';
import { withChanges } from '@/core/records/withChanges';
import { emptySettings, newBillingSettings, toForm, type SettingsForm } from './settingsForm';
import type { BillingEntity } from '@/core/types/billingEntity';
import {
  createBillingEntity,
  deleteBillingEntity,
  getBillingEntities,
  saveInvoiceSettings,
} from './invoiceSettingsService';

/** The company that is shown. Pictures and bank accounts are kept by themselves and stand in the list alone. */
interface Shown {
  id: number;
  isAdding: boolean;
  form: SettingsForm;
  saved: SettingsForm;
  /** What was left typed for it is to be looked for. */
  isOpened?: boolean;
  isBack?: boolean;
  isOverTheirs?: boolean;
}

const begunSettings = begunForms<SettingsForm>('invoiceSettings');

const show = (form: SettingsForm, isAdding = false): Shown => ({ id: form.id, isAdding, form, saved: form });

const choose = (list: readonly BillingEntity[], id?: number) =>
  list.find((entity) => entity.id === id) ?? list.find((entity) => entity.isDefault) ?? list[0];

const showEntity = (entity: BillingEntity | undefined) => show(entity ? toForm(entity) : emptySettings);

/** The firm's billing companies and the one being edited. Nothing can be edited before they are read. */
export function useInvoiceSettings() {
  const { t } = useTranslation();
  const read = useLatestRead('entities', async () => (await getBillingEntities())?.data);
  const [shown, setShown] = useState<Shown>();
  const { busy, run } = useOneAtATime();
  const entities = read.data;
  const open = (next: Shown) => setShown({ ...next, isOpened: true });
  if (entities && !shown) open(showEntity(choose(entities)));

  const { form, saved, isAdding, id } = shown ?? show(emptySettings);
  const active = isAdding ? undefined : entities?.find((entity) => entity.id === id);
  const isDirty = isAdding || JSON.stringify(form) !== JSON.stringify(saved);

  useAskBeforeBack(isDirty);
  const begun = useBegunForm(begunSettings, isAdding ? undefined : id);
  if (shown?.isOpened) {
    const { opened, ...left } = begun.over(shown.form);
    setShown({ ...shown, ...left, saved: opened, isOpened: false });
  }
  useToldOfChangesBack({ isBack: shown?.isBack ?? false, isOverTheirs: shown?.isOverTheirs });
  useEffect(() => {
    if (shown) begun.keep(form, saved, [COUNTRY_AND_STATE]);
  });

  /**
   * Starts anew from the server's list; without it nothing is shown that could be stored over the settings. What was
   * typed since `sent`, or a company that was chosen since, stays.
   */
  const readAndSelect = async (wanted?: number, sent?: Shown) => {
    const list = await read.reload();
    if (!list) read.setData(() => undefined);
    setShown((old) => {
      if (!list) return undefined;
      if (old && sent && (old.id !== sent.id || old.isAdding !== sent.isAdding)) return old;
      const next = showEntity(choose(list, wanted));
      if (!old || !sent) return next;
      return { ...next, form: withChanges(next.form, old.form, sent.form, [COUNTRY_AND_STATE]) };
    });
  };
  const mayLeave = () => !isDirty || window.confirm(t('invoiceSettings.discardUnsavedConfirm'));

  const update = async (entity: BillingEntity): ReturnType<typeof saveInvoiceSettings> => {
    const list = (await getBillingEntities())?.data;
    if (!list) return notSavedUnread();
    // Invoices issued meanwhile have moved the running number on: the old one would be given twice.
    const newest = list.find((one) => one.id === entity.id);
    if (!newest) return notSavedUnread(t('records.gone'));
    const { logoUrl, signatureUrl, bankAccounts } = newest;
    return sendOver(
      toForm(newest),
      form,
      saved,
      (merged) => saveInvoiceSettings({ ...merged, logoUrl, signatureUrl, bankAccounts }),
      [COUNTRY_AND_STATE],
    );
  };

  /** After an answer that got lost: what is stored by now is no change, and typed back it is one. */
  const tellChangesAnew = async () => {
    const entity = (await read.reload())?.find((one) => one.id === id);
    if (!entity) return;
    const stored = toForm(entity);
    setShown(
      (old) =>
        old && { ...old, form: withChanges(stored, old.form, old.saved, [COUNTRY_AND_STATE]), saved: stored },
    );
  };

  const save = () =>
    run(async () => {
      try {
        const isFurther = isAdding && Boolean(entities?.length);
        const add = isFurther ? createBillingEntity : saveInvoiceSettings;
        const answer = await begun.send(() => (active ? update(active) : add(form)), replySucceeded);
        const reply = answer?.data;
        if (!succeeded(reply)) {
          const faults = Object.values(reply?.errors ?? {});
          if (faults.length) faults.forEach((texts) => showErrorToast(listErrorMessages(texts).join(' ')));
          else showErrorMessages(reply?.errorMessage, t('invoice.updateErrorToast'));
          if (active && !answer) await tellChangesAnew();
          return;
        }
        showSuccessToast(t('invoice.updateSuccessToast'));
        await readAndSelect(reply?.model?.id, shown);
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
      await readAndSelect();
    });

  return {
    entities,
    failed: read.failed,
    reload: read.reload,
    form,
    active,
    activeId: id,
    isAdding,
    isDirty,
    isSaving: busy,
    change: (part: Partial<SettingsForm>) =>
      setShown((old) => old && { ...old, form: { ...old.form, ...part } }),
    /** A picture that was stored for one company, whichever is shown by now. */
    setPicture: (owner: number, change: (entity: BillingEntity) => Partial<BillingEntity>) =>
      read.setData((list) =>
        list?.map((entity) => (entity.id === owner ? { ...entity, ...change(entity) } : entity)),
      ),
    select: (wanted: number) => {
      if (!isAdding && wanted === id) return;
      const entity = entities?.find((one) => one.id === wanted);
      if (entity && mayLeave()) open(showEntity(entity));
    },
    add: () => {
      if (mayLeave()) open(show(newBillingSettings, true));
    },
    discard: () =>
      setShown(
        (old) => old && (old.isAdding ? showEntity(choose(entities ?? [])) : { ...old, form: old.saved }),
      ),
    save: () => void save(),
    remove: (name: string) => void remove(name),
  };
}
