/*
 * Splits call rows into the labelled, coloured bands of the sheet by status, source, first tag or
 * owner. Each row is first given a place, whose key collects the rows and whose order number sorts
 * the bands. That number is removed before the bands are handed out.
 */
import type { TFunction } from 'i18next';
import { avatarColorOf } from '@/core/format/avatars';
import type { SheetBand } from '@/core/sheet/table/sheetBands';
import { rowsByKey } from '@/core/state/rowsByKey';
import { compareTexts } from '@/core/sheet/table/sheetSort';
import {
  assignmentTypeKeys,
  assignmentTypeText,
  callStatusKeys,
  callStatusText,
  LeadCallAssignmentType,
  type LeadCallRow,
} from '@/core/rules/leadCall';
import { assignmentTypeColors, callStatusColors } from '../statusPills';
import { ownerOf } from './callTexts';

export const callGroupModes = ['status', 'source', 'category', 'owner', 'none'] as const;
export type CallGroupMode = (typeof callGroupModes)[number];

export type CallGroup = SheetBand<LeadCallRow>;

/**
 * Lower orders come first; the number serves the sorting alone and is not part of a finished band.
 */
type GroupPlace = Omit<CallGroup, 'rows'> & { order: number };

/** The band to which a row belongs. */
export function groupOf(row: LeadCallRow, mode: CallGroupMode, t: TFunction): GroupPlace {
  if (mode === 'status') {
    const { callStatus } = row;
    return {
      key: callStatusKeys[callStatus],
      label: t(callStatusText(callStatus)),
      color: callStatusColors[callStatus],
      order: callStatus,
    };
  }
  if (mode === 'source') {
    // A row without an assignment type joins the allocated ones instead of forming a band of its
    // own.
    const type = row.assignmentType ?? LeadCallAssignmentType.Allocated;
    return {
      key: assignmentTypeKeys[type],
      label: t(assignmentTypeText(type)),
      color: assignmentTypeColors[type],
      order: type,
    };
  }
  if (mode === 'category') {
    // A lead stands once on the list, under its first tag.
    const [tag] = row.tags;
    const label = tag ? tag.name : t('leadCalls.group.noCategory');
    // The name is the key, so tags of the same name share a band. Order 1 puts the rows without a
    // tag last, whatever their label; an empty colour code falls back to one made from the label.
    return { key: label, label, color: tag?.colorCode || avatarColorOf(label), order: tag ? 0 : 1 };
  }
  const label = ownerOf(row) || t('leadCalls.group.noOwner');
  return { key: label, label, color: avatarColorOf(label), order: 0 };
}

/** The rows in their bands; within a band they keep their order. Without bands all rows in one. */
export function groupCallRows(rows: readonly LeadCallRow[], mode: CallGroupMode, t: TFunction): CallGroup[] {
  // Returning here keeps 'none' away from groupOf, which would treat it as 'owner'. The rows are
  // copied because the input is readonly.
  if (mode === 'none') return [{ key: 'all', label: '', color: '', rows: [...rows] }];
  // Status and source bands follow their enum numbers; category and owner bands with equal order
  // are sorted by label.
  const hasFixedOrder = mode === 'status' || mode === 'source';
  return [...rowsByKey(rows, (row) => groupOf(row, mode, t).key).values()]
    .flatMap((inGroup) => (inGroup[0] ? [{ ...groupOf(inGroup[0], mode, t), rows: inGroup }] : []))
    .sort((a, b) => a.order - b.order || (hasFixedOrder ? 0 : compareTexts(a.label, b.label)))
    .map(({ order: _, ...band }) => band);
}
