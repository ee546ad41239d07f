/*
 * Describes the columns of the leads grid for AG Grid, with the cells that draw links, status
 * pills and tag chips. The caller supplies the translator and the function that opens a lead, and
 * the cells read their `LeadRow` from the grid's parameters. The width of the pinned name column
 * is worked out apart from the definitions, from the width of the grid.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { AccessInlineAnchor } from '@/core/access/accessElements';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { actionsColumn } from '@/core/records/rowActions';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { foldText } from '@/core/text/matchesText';
import { digitsOf } from '@/core/text/phoneDigits';
import { TagChip } from '@/core/tags/TagChip';
import type { LeadRow } from './readLeadRows';

type Cell = ICellRendererParams<LeadRow>;

const view = [permissions.view];

/**
 * The grid's type allows a row without data, for which nothing is drawn. An empty colour falls
 * back to the light grey too.
 */
const StatusCell = ({ data }: Cell) =>
  data && <StatusColourPill label={data.statusName} color={data.statusColor || '#eee'} />;

/**
 * The optional chaining sends a row without data and a lead with no tags to the same dash.
 */
const TagsCell = ({ data }: Cell) =>
  data?.tags.length ? (
    <span className="leads-list-tags">
      {data.tags.map((tag) => (
        <TagChip key={tag.id} tag={tag} size="xs" />
      ))}
    </span>
  ) : (
    <small className="leads-list-none">—</small>
  );

/**
 * Both the column's first width and `nameWidth` start from this value. A grid 1448 wide has 200 to
 * spare, so the names get 276; at 1248 or less they stay at 176.
 */
const NAME_WIDTH = 176;
/** How wide the grid must be for all columns at their narrowest. */
const ALL_COLUMNS = 1248;

/** The names take half of the room that the other columns leave. */
export const nameWidth = (gridWidth: number): number =>
  NAME_WIDTH + Math.max(0, Math.floor((gridWidth - ALL_COLUMNS) / 2));

/**
 * `LinkCell` is made inside to close over `openLead`. Each call therefore yields a new component
 * type, and React remounts cells whose type changes, so the result is worth keeping between
 * renders.
 */
export function leadColumns(t: TFunction, openLead: (id: number) => void): ColDef<LeadRow>[] {
  const LinkCell = ({ data, value }: Cell) =>
    data && (
      <AccessInlineAnchor
        featureCode={features.Leads}
        permission={view}
        href="#"
        onClick={(event) => {
          // Otherwise the browser would follow `#` and change the hash in the address.
          event.preventDefault();
          openLead(data.id);
        }}
      >
        {value}
      </AccessInlineAnchor>
    );
  // The mobile filter's `textFormatter` runs on the typed text and on the cell's value alike, so
  // both are compared by their digits, or as folded text when `digitsOf` gives nothing. What
  // `shownAsDay` returns is spread last and wins over the properties before it.
  return [
    {
      field: 'id',
      headerName: t('columnDefs.id'),
      width: 80,
      minWidth: 80,
      pinned: 'left',
      cellRenderer: LinkCell,
    },
    {
      field: 'name',
      headerName: t('columnDefs.name'),
      // Pinned columns don't stretch by themselves: see `nameWidth`.
      width: NAME_WIDTH,
      minWidth: 150,
      pinned: 'left',
      cellRenderer: LinkCell,
    },
    {
      field: 'mobile',
      headerName: t('columnDefs.mobile'),
      minWidth: 140,
      filterParams: { textFormatter: (text: string | null) => digitsOf(text) || foldText(text) },
    },
    { field: 'statusName', headerName: t('columnDefs.status'), minWidth: 152, cellRenderer: StatusCell },
    {
      field: 'tags',
      headerName: t('columnDefs.tags'),
      minWidth: 180,
      sortable: false,
      filter: false,
      cellRenderer: TagsCell,
    },
    { field: 'nextAction', headerName: t('columnDefs.nextAction'), minWidth: 130 },
    {
      field: 'nextActionDate',
      headerName: t('columnDefs.nextActionDate'),
      minWidth: 140,
      ...shownAsDay('--'),
    },
    { field: 'ownerUserName', headerName: t('columnDefs.owner'), minWidth: 130 },
    actionsColumn(t('columnDefs.actions'), 120),
  ];
}
