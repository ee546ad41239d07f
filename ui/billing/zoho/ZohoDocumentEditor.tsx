import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useClientsWith } from '@/core/clients/useClientsWith';
import { getCompany } from '@/core/company/companyService';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { INDIA, lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { defaultZohoOrganizationId, zohoOrganizations } from '@/core/types/zohoConnection';
import {
  createEmptyZohoInvoice,
  createZohoInvoiceForTask,
  zohoDocumentTypes,
} from '@/core/rules/zohoDocument';
import type { ZohoEditorProps } from './zohoEditorProps';
import { missingInZohoDocument } from './zohoFormEdits';
import { ZohoInvoiceForm } from './ZohoInvoiceForm';
import type { ZohoProduct } from './zohoProducts';
import { useZohoSave } from './useZohoSave';

/** Raises one invoice or proforma in Zoho; the form is thrown away when it closes. */
export function ZohoDocumentEditor({ product, ...props }: ZohoEditorProps & { product: ZohoProduct }) {
  const { clients: given, defaultClientId, taskPrefill, status, onClose } = props;
  const { t } = useTranslation();
  const [form, setForm] = useState(() =>
    taskPrefill
      ? createZohoInvoiceForTask({ clientId: defaultClientId, ...taskPrefill })
      : createEmptyZohoInvoice(defaultClientId),
  );

  const [opened] = useState(form);
  useAskBeforeBack(!isSameRecord(form, opened));

  const firm = useLookup(given ? undefined : lookups.clients);
  const clients = useClientsWith(form.clientId, given ?? firm.list);
  const connection = useLatestRead(
    status ? null : 'connection',
    async () => (await product.calls.getConnection())?.data,
  );
  const company = useLatestRead('company', async () => (await getCompany())?.data);
  const states = useLookup(company.loading ? undefined : statesOf(company.data?.countryId || INDIA)).list;

  const missesClients = firm.failed && !firm.isKnown;
  useEffect(() => {
    if (missesClients) showErrorToast(t(`${product.texts}.loadClientsErrorToast`));
  }, [missesClients, product, t]);

  const known = status ?? connection.data;
  const organizations = zohoOrganizations(known);
  // The connection may come after the first entries; an organisation chosen by hand stays.
  const invoice = { ...form, organizationId: form.organizationId || defaultZohoOrganizationId(known) };
  const clientName = clients.find(({ id }) => id === invoice.clientId)?.name;
  const { save, saving, fault } = useZohoSave(product, props);

  return (
    <SideModal
      title={t(
        `${product.texts}.${
          invoice.documentType === zohoDocumentTypes.proforma ? 'createProformaTitle' : 'createInvoiceTitle'
        }`,
      )}
      dialogType={DialogTypes.XXL}
      isLoading={saving}
      onClose={onClose}
      onOkClick={() => void save(invoice, organizations, clientName)}
    >
      <ZohoInvoiceForm
        invoice={invoice}
        setInvoice={setForm}
        fault={fault?.key === missingInZohoDocument(invoice, organizations) ? fault : undefined}
        clients={clients}
        states={states}
        organizations={organizations}
      />
    </SideModal>
  );
}
