/*
 * Chooses between a notice about what is missing and the list of documents. The list reads by
 * period and organisation, and a change to either asks anew. Raising and issuing a document both
 * end in the same reload, so the grid shows what the service answers and not a local guess. When
 * some organisations refuse, the documents of the others are still shown, with the refusal as a
 * toast.
 */
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { useMay } from '@/core/access/useMay';
import { Button } from '@/core/controls/buttons/Button';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { showErrorToast } from '@/core/feedback/toasts';
import { formatToDateString, getFinancialYearRange } from '@/core/format/dates';
import { DataGrid } from '@/core/grid/DataGrid';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { RecordHead } from '@/core/records/RecordHead';
import { isAdmin } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Client } from '@/core/types/client';
import { issueZohoDocument } from './issueZohoDocument';
import { readZohoDocuments } from './readZohoDocuments';
import { zohoColumns } from './zohoColumns';
import { hasZohoOrganization, zohoOrganizations, type ZohoConnection } from '@/core/types/zohoConnection';
import { ZohoDocumentEditor } from './ZohoDocumentEditor';
import type { ZohoProduct } from './zohoProducts';
import './ZohoDocumentList.css';

export interface ZohoListProps {
  status: ZohoConnection;
  /** Handed on to the dialog that raises a document. */
  clients?: Client[];
}

/**
 * Stands in the filter where an organisation's id would; a cleared select falls back to it too.
 */
const ALL_ORGANIZATIONS = 'all';
/** The settings open only with both. */
const settingsRights = [
  { feature: features.Settings, permissions: [permissions.view] },
  { feature: features.InvoiceSettings },
];

/** What the firm has raised in one of the Zoho services, or what is missing before it can. */
export function ZohoDocumentList({ product, ...props }: ZohoListProps & { product: ZohoProduct }) {
  const { t } = useTranslation();
  const { texts } = product;
  const may = useMay();
  // The list is a component of its own so that its hooks, and with them its reads, start only once
  // there is a connection with an organisation. A return placed before hooks in a single component
  // would change their number between renders.
  if (props.status.connected && hasZohoOrganization(props.status))
    return <ConnectedList {...props} product={product} />;
  // The first half of the text keys: a connection without an organisation gives
  // 'noOrganizationTitle' and 'noOrganizationMessage'.
  const missing = props.status.connected ? 'noOrganization' : 'notConnected';
  return (
    <div className="card empty-state zoho-missing">
      <h2>{t(`${texts}.${missing}Title`)}</h2>
      <p>{t(`${texts}.${missing}Message`)}</p>
      {settingsRights.every((right) => may({ ...right, hasLegacyPermission: isAdmin() })) && (
        <a className="button button-outline-primary" href={`#${appRoutes.Settings}?tab=invoice`}>
          {t('breadCrumb.settings')}
        </a>
      )}
    </div>
  );
}

/**
 * Expects a status that is connected and has an organisation; the caller checks both.
 */
function ConnectedList({ product, status, clients }: ZohoListProps & { product: ZohoProduct }) {
  const { t } = useTranslation();
  const { texts, calls } = product;
  const [period, setPeriod] = usePeriodFromToday(getFinancialYearRange);
  const [filter, setFilter] = useState(ALL_ORGANIZATIONS);
  const [isCreating, setCreating] = useState(false);

  const organizations = zohoOrganizations(status);
  const isAll = filter === ALL_ORGANIZATIONS;
  // The ids to read. With organisations '1' and '2', the filter 'all' gives both, and choosing the
  // second gives just '2'.
  const asked = isAll ? organizations.map(({ organizationId }) => organizationId) : [filter];
  // The cast is needed because map turns the pair of dates into an array of unknown length.
  const [from, to] = period.map(formatToDateString) as [string, string];
  // The key names everything the reply depends on, both dates and each id, so a changed filter or
  // period leads to a new read. Anything else handed to readZohoDocuments would have to join it.
  const { data, loading, failed, reload } = useLatestRead([from, to, ...asked].join(' '), () =>
    readZohoDocuments(calls, from, to, asked),
  );

  // Translated outside the effect, so that the effect depends on a plain string, which compares by
  // value.
  const fetchError = t(`${texts}.fetchErrorToast`);
  // Can be set although documents came from other organisations. The grid then stays, and
  // ReadFailed replaces it only when the read itself failed or all were refused.
  const refusal = data?.refusal;
  const hasFailed = failed || refusal !== undefined;
  // An effect, so that the toast comes when the failure changes and not at every render. The
  // messages of the refusal go first; the general text is used when they come to nothing.
  useEffect(() => {
    if (hasFailed) showErrorToast(listErrorMessages(refusal?.errorMessage).join(' ') || fetchError);
  }, [hasFailed, refusal, fetchError]);

  // False when one organisation is picked, or when there is only one to read.
  const hasSeveralOrganizations = isAll && organizations.length > 1;
  // Memoised so that the grid is not handed new column definitions at each render, only when
  // something they are built from changes.
  const columns = useMemo(
    () =>
      zohoColumns(t, {
        texts,
        hasSeveralOrganizations,
        // The documents are read again only if the issuing went through.
        onIssue: async (document) => {
          if (await issueZohoDocument(product, document)) await reload();
        },
      }),
    [t, texts, hasSeveralOrganizations, product, reload],
  );

  // The name for the subtitle. 'all' with a single organisation names that one; with several, the
  // text for all of them is used instead. If the one found has no name, the name in the status
  // stands in.
  const named = isAll
    ? organizations[0]
    : organizations.find(({ organizationId }) => organizationId === filter);
  const organization = hasSeveralOrganizations
    ? t(`${texts}.allOrganizations`)
    : named?.name || status.organizationName || '';

  return (
    <section>
      <RecordHead title={t(`${texts}.title`)} description={t(`${texts}.subtitle`, { organization })}>
        {organizations.length > 1 && (
          <div>
            <label className="visually-hidden" htmlFor={`${texts}Filter`}>
              {t(`${texts}.organization`)}
            </label>
            <DropdownV2
              id={`${texts}Filter`}
              data={[
                { value: ALL_ORGANIZATIONS, label: t(`${texts}.allOrganizations`) },
                ...organizations.map(({ organizationId, name }) => ({ value: organizationId, label: name })),
              ]}
              currentValue={filter}
              onValueChange={({ value }) => setFilter(String(value || ALL_ORGANIZATIONS))}
            />
          </div>
        )}
        <DatePeriodSelector
          dateRange={period}
          cleanable={false}
          onDateChange={(range) => range && setPeriod(range)}
        />
        <Button type="warning" label={t(`${texts}.refresh`)} onClick={() => void reload()} />
        <AccessButton
          featureCode={features.Invoice}
          permission={[permissions.create]}
          type="primary"
          label={t(`${texts}.create`)}
          onClick={() => setCreating(true)}
        />
      </RecordHead>
      {!loading && (failed || data?.allRefused) ? (
        <ReadFailed isCard text={fetchError} retry={() => void reload()} />
      ) : (
        <DataGrid
          rowData={data?.documents}
          // The filters typed into the headings stay while the documents are read again.
          loading={loading}
          columnDefs={columns}
          floatingFilter
          animateRows
          emptyText={!loading && t('records.noInvoices')}
        />
      )}
      {isCreating && (
        <ZohoDocumentEditor
          product={product}
          status={status}
          clients={clients}
          onClose={() => setCreating(false)}
          onCreated={() => void reload()}
        />
      )}
    </section>
  );
}
