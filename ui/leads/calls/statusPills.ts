/*
 * Holds the colours of call statuses and assignment types and builds the options that status pills
 * offer. Call statuses get their names by translation, while lead statuses bring their own names
 * and colours.
 */
import type { TFunction } from 'i18next';
import type { StatusOption } from '@/core/sheet/cells/statusOption';
import type { CrmStatus } from '@/core/types/crmStatus';
import { callStatusText, LeadCallStatus, type LeadCallAssignmentType } from '@/core/rules/leadCall';

/**
 * The keys are the enum's numbers. The Record type makes a status without a colour a type error,
 * so a new member has to be added here.
 */
export const callStatusColors: Record<LeadCallStatus, string> = {
  0: '#1358d6',
  1: '#1c9c62',
  2: '#c0392f',
  3: '#8b96a8',
  4: '#d98407',
  5: '#7b5cf0',
};

export const assignmentTypeColors: Record<LeadCallAssignmentType, string> = {
  0: '#8b96a8',
  1: '#d98407',
  2: '#8b5cf6',
};

export type CallStatusOption = StatusOption<LeadCallStatus>;

export const toPillStatus = (status: LeadCallStatus, t: TFunction): CallStatusOption => ({
  id: status,
  name: t(callStatusText(status)),
  colorCode: callStatusColors[status],
});

const { New, NotPicked, Busy, NotInterested, Interested, CallBack } = LeadCallStatus;

/** The outcomes that are recorded from the sheet. */
export const quickUpdateOptions = (t: TFunction): CallStatusOption[] =>
  [NotPicked, NotInterested, Interested, CallBack].map((status) => toPillStatus(status, t));

/**
 * Unlike the quick updates, this list includes New and Busy. The array sets the order in which
 * they are offered.
 */
export const callStatusOptions = (t: TFunction): CallStatusOption[] =>
  [New, NotPicked, Busy, NotInterested, Interested, CallBack].map((status) => toPillStatus(status, t));

/**
 * Copies just the three fields a pill needs.
 */
export const leadStatusOptions = (statuses: readonly CrmStatus[]): StatusOption<number>[] =>
  statuses.map(({ id, name, colorCode }) => ({ id, name, colorCode }));
