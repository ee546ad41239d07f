/*
 * Reads a product's connection, shows it as a card and opens the dialog in which it is managed.
 * Both reads and the connecting state are kept here and handed down, so the card and its dialog
 * show the same thing and closing the dialog loses nothing. After a change the connection is read
 * again rather than altered in place.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { succeeded } from '@/core/http/apiEnvelope';
import { connectZoho, disconnectFromZoho } from './connectionActions';
import { ConnectorCard } from './ConnectorCard';
import { mayConnect } from './mayConnect';
import { useConnectionResult } from './useConnectionResult';
import { ZohoConnectionDialog } from './ZohoConnectionDialog';
import { zohoOrganizations } from '@/core/types/zohoConnection';
import type { ZohoProduct } from './zohoProducts';

/** One of the firm's two Zoho connections, with the dialog that makes, changes and ends it. */
export function ZohoConnectionCard({ product }: { product: ZohoProduct }) {
  const { t } = useTranslation();
  const { calls, connectionTexts: texts, mark } = product;
  const [isOpen, setOpen] = useState(false);
  const [isConnecting, setConnecting] = useState(false);
  const { data: connection, reload } = useLatestRead(
    'connection',
    async () => (await calls.getConnection())?.data,
  );
  // False as well while the connection is unread or the reply was missing. As a const, it also
  // lets TypeScript take connection as present where it is true.
  const isConnected = connection?.connected === true;
  // A failed reply gives undefined, not an empty list: the dialog then falls back to the
  // organisations that came with the connection. A successful reply without a list gives an empty
  // one, which is kept.
  const named = useLatestRead(isConnected ? 'organizations' : null, async () => {
    const reply = (await calls.getOrganizations())?.data;
    return succeeded(reply) ? (reply?.organizations ?? []) : undefined;
  });
  // Opens the dialog when the window comes back from an authorisation, whether that ended well or
  // not.
  useConnectionResult(product, () => setOpen(true));

  // Both are read again on opening, since either may have changed since the card was drawn.
  const open = () => {
    setOpen(true);
    void reload();
    void named.reload();
  };
  const connect = async () => {
    setConnecting(true);
    // While the window is on its way to the other page, a second press must not send it again.
    if (!(await connectZoho(product))) setConnecting(false);
  };
  // Nothing changes unless the disconnecting went through. The dialog stays open if it was, and
  // turns to its connect button once the connection is read again.
  const disconnect = async () => {
    if (!(await disconnectFromZoho(product))) return;
    // In the desktop window the last connection was made in the browser: the next one can begin.
    setConnecting(false);
    await reload();
  };

  // An empty name counts as missing too, hence || and not ??.
  const organization = connection?.organizationName || t(`${texts}.noOrganization`);
  return (
    <>
      <ConnectorCard
        {...mark}
        name={t(`${texts}.title`)}
        description={t(`${texts}.cardDescription`)}
        status={t(`${texts}.${isConnected ? 'connected' : 'notConnected'}`)}
        isConnected={isConnected}
        detail={
          isConnected
            ? `${organization} · ${localDateFormat(toInstant(connection.connectedDate)) || '--'}`
            : t(`${texts}.connectRequirement`)
        }
        actions={
          <>
            <AccessInlineButton
              {...mayConnect()}
              className={`button ${isConnected ? 'button-outline-primary' : 'button-primary'}`}
              onClick={open}
            >
              {isConnected ? t(`${texts}.manage`) : t('invoiceSettings.connect')}
            </AccessInlineButton>
            {isConnected && (
              <AccessInlineButton {...mayConnect()} className="link-button" onClick={() => void disconnect()}>
                {t(`${texts}.disconnect`)}
              </AccessInlineButton>
            )}
          </>
        }
      />
      {isOpen && (
        <ZohoConnectionDialog
          product={product}
          connection={connection}
          organizations={isConnected ? (named.data ?? zohoOrganizations(connection)) : []}
          isConnecting={isConnecting}
          onConnect={() => void connect()}
          onDisconnect={() => void disconnect()}
          onChanged={reload}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
