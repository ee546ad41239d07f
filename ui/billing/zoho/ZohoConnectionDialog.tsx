/*
 * Shows either a connect button or the facts of the standing connection with its choice of
 * organisation, depending on what was last read. Connecting and disconnecting are left to the
 * caller; only the choice of the default organisation is saved from here. After that the caller is
 * asked to read the connection again, and the new default comes back through the props.
 */
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { chooseZohoOrganization } from './connectionActions';
import { ConnectionBadge } from './ConnectionBadge';
import { mayConnect } from './mayConnect';
import type { ZohoConnection, ZohoOrganization } from '@/core/types/zohoConnection';
import type { ZohoProduct } from './zohoProducts';
import './ZohoConnectionDialog.css';

interface Props {
  product: ZohoProduct;
  connection: ZohoConnection | undefined;
  /**
   * May be empty: the select is then left out, and a notice takes its place if no organisation was
   * selected before.
   */
  organizations: readonly ZohoOrganization[];
  /**
   * Read only while there is no connection, to disable the connect button and change its label.
   */
  isConnecting: boolean;
  onConnect: () => void;
  onDisconnect: () => void;
  onChanged: () => Promise<unknown>;
  onClose: () => void;
}

export function ZohoConnectionDialog({ product, connection, onClose, ...props }: Props) {
  const { t } = useTranslation();
  const { connectionTexts: texts } = product;
  // Kept as a const so that TypeScript narrows connection to a present value in the connected
  // branch, as Connected requires.
  const isConnected = connection?.connected === true;
  return (
    <ModalPopupV2 title={t(`${texts}.modalTitle`)} hideOk onCancelClick={onClose}>
      <div className="zoho-connection">
        <div className="zoho-connection-head">
          <p>{t(`${texts}.description`)}</p>
          <ConnectionBadge
            isConnected={isConnected}
            label={t(`${texts}.${isConnected ? 'connected' : 'notConnected'}`)}
          />
        </div>
        {isConnected ? (
          <Connected {...props} product={product} connection={connection} />
        ) : (
          <>
            <p>{t(`${texts}.connectHint`)}</p>
            <AccessInlineButton
              {...mayConnect()}
              className="button button-primary"
              disabled={props.isConnecting}
              onClick={props.onConnect}
            >
              {props.isConnecting ? t(`${texts}.connecting`) : t(`${texts}.connect`)}
            </AccessInlineButton>
          </>
        )}
      </div>
    </ModalPopupV2>
  );
}

/**
 * Rendered only with a standing connection, so its facts need no check for a missing one.
 */
function Connected({
  product,
  connection,
  organizations,
  onConnect,
  onDisconnect,
  onChanged,
}: Omit<Props, 'connection' | 'onClose'> & { connection: ZohoConnection }) {
  const { t } = useTranslation();
  const { connectionTexts: texts } = product;
  const { run } = useOneAtATime();
  const { organizationId, organizationName, organizationSelected, region, connectedDate } = connection;
  // Both products' dialogs can be open on one page, so each select needs an id of its own;
  // otherwise a label could point at the other one's select.
  const selectId = product.texts === 'zohoBooks' ? 'zohoBooksOrganization' : 'zohoOrganization';

  // Skips an empty choice and the one already in force. With organizationId '0', choosing '0'
  // stops here, while '1' is saved. Both sides are compared as strings, as the options carry
  // string values.
  const choose = (chosen: string) => {
    if (!chosen || chosen === String(organizationId ?? '')) return;
    // The connection is read again only after a successful save. When the save fails, the current
    // default stays, since the select takes its value from the connection and not from a state of
    // its own.
    void run(async () => {
      if (await chooseZohoOrganization(product, chosen)) await onChanged();
    });
  };
  // Pairs of label and value. A region of 'in' is shown as 'zoho.in', and a missing region or date
  // as '--'. The label is also the React key, so no two may be alike.
  const facts = [
    [t(`${texts}.defaultOrganization`), organizationName || t(`${texts}.noOrganization`)],
    [t(`${texts}.dataCentre`), region ? `zoho.${region}` : '--'],
    [t(`${texts}.connectedOn`), localDateFormat(toInstant(connectedDate)) || '--'],
  ];
  return (
    <>
      <dl>
        {facts.map(([name, value]) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
      {!organizationSelected && organizations.length === 0 && (
        <p className="notice is-warning" role="status">
          {t(`${texts}.selectOrganizationHint`)}
        </p>
      )}
      {organizations.length > 0 && (
        <LabelledField label={t(`${texts}.defaultOrganization`)} htmlFor={selectId}>
          <DropdownV2
            id={selectId}
            name={selectId}
            data={organizations.map((one) => ({ value: String(one.organizationId), label: one.name }))}
            currentValue={organizationId}
            onValueChange={({ value }) => choose(value)}
          />
          <p className="zoho-connection-hint">{t(`${texts}.defaultOrganizationHint`)}</p>
        </LabelledField>
      )}
      <div className="zoho-connection-buttons">
        <AccessInlineButton {...mayConnect()} className="button button-outline-primary" onClick={onConnect}>
          {t(`${texts}.reconnect`)}
        </AccessInlineButton>
        <AccessInlineButton {...mayConnect()} className="button button-danger" onClick={onDisconnect}>
          {t(`${texts}.disconnect`)}
        </AccessInlineButton>
      </div>
    </>
  );
}
