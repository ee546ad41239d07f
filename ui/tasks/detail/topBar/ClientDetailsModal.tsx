/*
 * Shows a client's details as a list of labels and values in a dialog that can just be closed. The
 * rows are built anew from the properties on each draw, and nothing is read or changed here.
 */
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import type { Client } from '@/core/types/client';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import './ClientDetailsModal.css';

interface Props {
  client: Client;
  /**
   * Country and state come as finished names from the caller, apart from the client.
   */
  countryName: string;
  stateName: string;
  onClose: () => void;
}

/** The client's details, to read only. */
export function ClientDetailsModal({ client, countryName, stateName, onClose }: Props) {
  const { t } = useTranslation();
  // The order here is the order on screen. The label also serves as React's key, so no label may
  // appear twice. A priority of 'high' is shown as 'HIGH'.
  const rows: [TextKey, string | number | null | undefined][] = [
    ['clientDetails.clientName', client.name],
    ['clientDetails.clientCode', client.code],
    ['clientDetails.contactPerson', client.contactPersonName],
    ['clientDetails.mobile', client.mobile],
    ['clientDetails.email', client.email],
    ['clientDetails.address', client.address],
    ['clientDetails.country', countryName],
    ['clientDetails.state', stateName],
    ['clientDetails.storageLocationPath', client.storageLocationPath],
    ['clientDetails.pan', client.pan],
    ['clientDetails.gstin', client.gstin],
    ['clientDetails.priority', client.priority?.toUpperCase()],
    ['clientDetails.description', client.description],
  ];
  // Empty text, null, undefined and also the number 0 are shown as a dash, so a row is kept even
  // when its value is missing.
  return (
    <ModalPopupV2 title={t('clientDetails.clientDetails')} hideOk onCancelClick={onClose}>
      <dl className="client-details">
        {rows.map(([label, value]) => (
          <div key={label} className="client-details-row">
            <dt>{t(label)}</dt>
            <dd>{value || '-'}</dd>
          </div>
        ))}
      </dl>
    </ModalPopupV2>
  );
}
