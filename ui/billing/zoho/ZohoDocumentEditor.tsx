/*
 * Holds the form of one document as a draft and feeds it with clients, states and organisations.
 * What the caller already has is used as given; the rest is read here. The default organisation is
 * laid over the draft at rendering, and that combined invoice is what the form shows, what is
 * checked and what is saved. Closing discards the draft before the caller is told.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useClientsWith } from '@/core/clients/useClientsWith';
import { getCompany } from '@/core/company/companyService';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { INDIA, lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { defaultZohoOrganizationId, zohoOrganizations } from '@/core/types/zohoConnection';
import {
  createEmptyZohoInvoice,
  createZohoInvoiceForTask,
  zohoDocumentTypes,
  type ZohoDocumentRequest,
} from '@/core/rules/zohoDocument';
import type { ZohoEditorProps } from './zohoEditorProps';
import { missingInZohoDocument } from './zohoFormEdits';
import { ZohoInvoiceForm } from './ZohoInvoiceForm';
import type { ZohoProduct } from './zohoProducts';
import { useZohoSave } from './useZohoSave';

const begunDocuments = draftsOf<ZohoDocumentRequest>('zohoDocuments');

/** Raises one invoice or proforma in Zoho; the form is thrown away when it closes. */
export function ZohoDocumentEditor({ product, ...props }: ZohoEditorProps & { product: ZohoProduct }) {
  const { clients: given, taskId, defaultClientId, taskPrefill, status, onClose } = props;
  const { t } = useTranslation();
  // The key joins the product and the task, such as 'zohoBooks 7', so that the two products and
  // different tasks do not share a draft. A clientId within taskPrefill wins over defaultClientId,
  // being spread after it.
  const draft = useStartedDraft(begunDocuments, `${product.texts} ${taskId ?? ''}`, () =>
    taskPrefill
      ? createZohoInvoiceForTask({ clientId: defaultClientId, ...taskPrefill })
      : createEmptyZohoInvoice(defaultClientId),
  );
  const form = draft.value;

  // The firm's clients are looked up only when the caller gave none.
  const firm = useLookup(given ? undefined : lookups.clients);
  const clients = useClientsWith(form.clientId, given ?? firm.list);
  // A caller that hands in a status has read the connection already, so the key is null then.
  const connection = useLatestRead(
    status ? null : 'connection',
    async () => (await product.calls.getConnection())?.data,
  );
  const company = useLatestRead('company', async () => (await getCompany())?.data);
  // Waits until the company's read has ended, so that the states of India are not asked for before
  // another country is known. India stands in when the company or its country is missing.
  const states = useLookup(company.loading ? undefined : statesOf(company.data?.countryId || INDIA)).list;

  // A failed read matters only if no earlier list is there to work with.
  const missesClients = firm.failed && !firm.isKnown;
  useEffect(() => {
    if (missesClients) showErrorToast(t(`${product.texts}.loadClientsErrorToast`));
  }, [missesClients, product, t]);

  // Stays undefined until one of the two is there; the organisations and the default are worked
  // out again when the read arrives.
  const known = status ?? connection.data;
  const organizations = zohoOrganizations(known);
  // The connection may come after the first entries; an organisation chosen by hand stays.
  const invoice = { ...form, organizationId: form.organizationId || defaultZohoOrganizationId(known) };
  // The fault reaches the form only while its key is still what missingInZohoDocument finds, so
  // the mark goes as soon as the field is filled, without another save.
  const { save, saving, fault } = useZohoSave(product, props, draft.save);

  return (
    <SideModal
      title={t(
        `${product.texts}.${
          invoice.documentType === zohoDocumentTypes.proforma ? 'createProformaTitle' : 'createInvoiceTitle'
        }`,
      )}
      dialogType={DialogTypes.XXL}
      isLoading={saving}
      onClose={() => {
        // Without this, the same key could bring the abandoned entries back at the next opening.
        draft.discard();
        onClose();
      }}
      onOkClick={() => void save(invoice, organizations)}
    >
      <ZohoInvoiceForm
        invoice={invoice}
        setInvoice={(next) => draft.type(() => next)}
        fault={fault?.key === missingInZohoDocument(invoice, organizations) ? fault : undefined}
        clients={clients}
        states={states}
        organizations={organizations}
      />
    </SideModal>
  );
}
